/*
 * Passes text lookups on to the one shared resource manager and keeps no state.
 */
#include "model/resources/Bundles.h"

#include "base/ResourceManager.h"

namespace model {

std::optional<std::string> Bundles::getString(std::string_view bundle, std::string_view id) {
    return base::ResourceManager::instance().getString(bundle, id);
}

}  // namespace model
