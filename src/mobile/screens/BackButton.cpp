#include "mobile/screens/BackButton.h"

#include "base/ResourceManager.h"
#include "config/MobileBundles.h"
#include "config/ViewResourceId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

std::shared_ptr<ui::FXButton> makeBackButton() {
    auto button = stage::make<ui::FXButton>();
    button->setId("backButton");
    button->setStyleName("backButton");
    button->setLabel(base::ResourceManager::instance()
                         .getString(config::MobileBundles::Text, config::ViewResourceId::BtnBack)
                         .value_or(""));
    return button;
}

}  // namespace mobile
