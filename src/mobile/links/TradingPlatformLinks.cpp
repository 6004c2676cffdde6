#include "mobile/links/TradingPlatformLinks.h"

#include "base/Context.h"
#include "model/TradingProperties.h"

namespace mobile {
namespace {

struct LinksOfLogin {
    std::unique_ptr<ExternalLinkStorage> storage;
};

}  // namespace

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
        if (name.starts_with(LinkPropertyPrefix)) storage.applyLinkModification(value, properties);
    }
}

void TradingPlatformLinks::load(const model::TradingProperties& properties) {
    auto storage = createDefault();
    applyProperties(*storage, properties);
    base::Context::current().get<LinksOfLogin>().storage = std::move(storage);
}

ExternalLinkStorage::Link TradingPlatformLinks::find(std::string_view id) {
    const auto& storage = base::Context::current().get<LinksOfLogin>().storage;
    return storage ? storage->findLink(id) : nullptr;
}

}  // namespace mobile
