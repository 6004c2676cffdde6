/*
 * Resolves an id to its wording by trying the main bundle, then the bundles listed for the
 * fallback locale.
 */
#include "driver/TextLiteral.h"

#include <stdexcept>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"

namespace driver::inline literals {

std::string operator""_text(const char* id, std::size_t length) {
    auto& texts = base::ResourceManager::instance();
    const std::string_view name(id, length);
    // The main bundle is asked first, so it wins when another bundle has the same id.
    if (auto text = texts.getString(base::mainTextBundle, name)) return *text;
    for (const auto& [bundle, unused] : texts.bundlesOf(std::string(texts.fallbackLocale)))
        if (auto text = texts.getString(bundle, name)) return *text;
    throw std::invalid_argument("No text has the id " + std::string(name));
}

}  // namespace driver::inline literals
