/*
 * Looks a text up in the Text resource bundle; a lookup without result becomes an empty string.
 */
#include "mobile/screens/ViewText.h"

#include "base/ResourceManager.h"
#include "config/MobileBundles.h"

namespace mobile {

std::string viewText(std::string_view id) {
    return base::ResourceManager::instance().getString(config::MobileBundles::Text, id).value_or("");
}

}  // namespace mobile
