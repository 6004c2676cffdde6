/*
 * Makes a new back button on each call, with a fixed id, style name and localized label; placing
 * it and handling its clicks is left to the caller.
 */
#include "mobile/screens/BackButton.h"
#include "base/LocalizedText.h"

#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

std::shared_ptr<ui::FXButton> makeBackButton() {
    auto button = stage::make<ui::FXButton>();
    button->setId("backButton");
    button->setStyleName("backButton");
    button->setLabel(base::localizedText(config::ViewResourceId::BtnBack));
    return button;
}

}  // namespace mobile
