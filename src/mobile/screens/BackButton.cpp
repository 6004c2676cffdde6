#include "mobile/screens/BackButton.h"
#include "mobile/screens/ScreenText.h"

#include "config/ViewResourceId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

std::shared_ptr<ui::FXButton> makeBackButton() {
    auto button = stage::make<ui::FXButton>();
    button->setId("backButton");
    button->setStyleName("backButton");
    button->setLabel(screenText(config::ViewResourceId::BtnBack));
    return button;
}

}  // namespace mobile
