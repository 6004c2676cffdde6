#include "ui/contracts/BaseController.h"

#include "base/ResourceManager.h"
#include "config/texts/Bundles.h"
#include "ui/contracts/FXControllerEvent.h"

namespace ui {

void BaseController::dispatchChange(bool resetDefault) { dispatch(FXChangeEvent(resetDefault)); }

std::string BaseController::getLocalizedString(std::string_view id) {
    return resourceManager().getString(config::Bundles::Text, id).value_or("");
}

base::ResourceManager& BaseController::resourceManager() { return base::ResourceManager::instance(); }

}  // namespace ui
