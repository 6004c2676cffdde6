/*
 * Announces a controller's changed value as an FXChangeEvent to its own listeners, and forwards
 * text and resource lookups to the shared base services.
 */
#include "ui/contracts/BaseController.h"

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "ui/contracts/FXControllerEvent.h"

namespace ui {

void BaseController::dispatchChange(bool resetDefault) { dispatch(FXChangeEvent(resetDefault)); }

std::string BaseController::getLocalizedString(std::string_view id) { return base::localizedText(id); }

base::ResourceManager& BaseController::resourceManager() { return base::ResourceManager::instance(); }

}  // namespace ui
