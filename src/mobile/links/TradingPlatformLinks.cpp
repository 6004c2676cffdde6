/*
 * Builds the default links, puts them into the session scope, and then lets the server's
 * properties hide or change them. The defaults must come first, because a modification only
 * affects a link that exists. Each load starts from a new storage, so changes from an earlier
 * login are not carried over.
 */
#include "mobile/links/TradingPlatformLinks.h"

#include "mobile/shell/SessionScope.h"
#include "model/TradingProperties.h"

namespace mobile {

std::unique_ptr<ExternalLinkStorage> TradingPlatformLinks::createDefault() {
    auto storage = std::make_unique<ExternalLinkStorage>();
    // The default addresses are in the bundle "fxrvLinkResources".
    storage->addLink(researchLinkId, "", 1);
    storage->addLink(myBRIXALinkId, "", 12);
    storage->addLink(depositLinkId, "", 0);
    return storage;
}

void TradingPlatformLinks::applyProperties(ExternalLinkStorage& storage,
                                           const model::TradingProperties& properties) {
    for (const auto& [name, value] : properties.values()) {
        // Matches any name that begins with the prefix. The result is ignored, so a malformed
        // entry doesn't stop those after it.
        if (name.starts_with(LinkPropertyPrefix)) storage.applyLinkModification(value, properties);
    }
}

void TradingPlatformLinks::load(const model::TradingProperties& properties) {
    auto& links = SessionScope::current().put<ExternalLinkStorage>(createDefault());
    applyProperties(links, properties);
}

ExternalLinkStorage::Link TradingPlatformLinks::find(std::string_view id) {
    const auto* links = SessionScope::current().find<ExternalLinkStorage>();
    return links ? links->findLink(id) : nullptr;
}

}  // namespace mobile
