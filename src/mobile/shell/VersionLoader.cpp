/*
 * Fetches a text over HTTP, parses it as XML and keeps the tree for later queries. Success and
 * failure both end in `finish`, which sends the same `complete` event; a caller tells them apart
 * by the empty result of `getProductionVersion`.
 */
#include "mobile/shell/VersionLoader.h"

#include <algorithm>

#include "base/XmlNode.h"
#include "config/TextUrlLoaderEvent.h"

namespace mobile {

VersionLoader::VersionLoader(base::HttpClient& http) : mLoader(http) {
    using Loaded = config::TextUrlLoaderEvent;
    mLoaded = mLoader.subscribe(Loaded::LOADED, [this](Loaded& event) { finish(event.data()); });
    mFailed = mLoader.subscribe(Loaded::FAILED, [this](Loaded&) { finish({}); });
}

void VersionLoader::load(const std::string& address) { mLoader.load(address); }

void VersionLoader::finish(std::string_view document) {
    const auto parsed = base::XmlNode::parse(document);
    // A text that cannot be parsed also clears the former document. The tree is set before the
    // event, because listeners query it from their handlers.
    mVersionsData = parsed.ok() ? parsed.value() : nullptr;
    dispatch(base::Event(complete));
}

std::optional<std::string> VersionLoader::getProductionVersion(std::string_view appId,
                                                               const std::vector<std::string>& tags,
                                                               std::string_view defaultVersion) const {
    if (!mVersionsData) return std::nullopt;
    const auto first = [](const auto& elements, auto fits) {
        const auto found = std::find_if(elements.begin(), elements.end(), fits);
        return found == elements.end() ? nullptr : *found;
    };
    auto build = first(mVersionsData->elements("app"), [&](auto& app) { return app->attribute("id") == appId; });
    if (!build) return std::nullopt;
    std::string version(defaultVersion);
    // Goes one level deeper per round. With the tags "phone" and "iOS", the document in the header
    // gives 1.0.010114, then 1.1.010114, then 1.2.010114; with "phone" and "Android" it stops at
    // 1.1.010114. A build without a version keeps that of the level above.
    while (build) {
        if (!build->attribute("version").empty()) version = build->attribute("version");
        // The first fitting build in document order is taken; the order of the tags doesn't
        // matter.
        build = first(build->elements("app-build"), [&](auto& inner) {
            return std::find(tags.begin(), tags.end(), inner->attribute("config")) != tags.end();
        });
    }
    return version;
}

}  // namespace mobile
