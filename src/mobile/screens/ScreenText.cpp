/*
 * Looks up a text in one bundle and turns a missing one into an empty string.
 */
#include "mobile/screens/ScreenText.h"

#include "base/ResourceManager.h"
#include "config/MobileBundles.h"

namespace mobile {

std::string screenText(std::string_view id, const std::vector<std::string>& values) {
    return base::ResourceManager::instance().getString(config::MobileBundles::Text, id, values).value_or("");
}

}  // namespace mobile
