/*
 * Resolves a text key in the common texts first, then among those of the indicator, and finally
 * falls back to the key.
 */
#include "indicators/engine/LuaResourcesBridge.h"

#include "base/ResourceManager.h"

namespace indicators {

std::string LuaResourcesBridge::text(std::string_view key) const {
    const auto& texts = base::ResourceManager::instance();
    if (auto common = texts.getString(BUNDLE, key)) return *common;
    // With the id "A", the key "b" is looked up as "A.b".
    return texts.getString(BUNDLE, mId + "." + std::string(key)).value_or(std::string(key));
}

}  // namespace indicators
