// The links of one login, with the changes that the server asks for in its trading properties:
//
//     hide,ID
//     change,ID,RESOURCE NUMBER,NAME,DESCRIPTION,TOOLTIP,URL[,LANGUAGE]
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "mobile/links/ExternalLink.h"

namespace model {
class TradingProperties;
}

namespace mobile {

class ExternalLinkStorage {
public:
    using Link = std::shared_ptr<const IExternalLink>;
    static constexpr int MinLinkResourceId = 1, MaxLinkResourceId = 14;

    ExternalLinkStorage();
    ExternalLinkStorage(ExternalLinkStorage&&) = delete;

    std::size_t length() const { return mLinks.size(); }
    Link getLink(std::size_t index) const { return mLinks.at(index); }
    Link findLink(std::string_view id) const;  // null if there is none
    int findById(std::string_view id) const;   // ignores case; -1 if there is none
    Link addLink(std::string_view id, std::string defaultUrl, int resourceId);

    // False for a malformed text or an unknown link.
    bool applyLinkModification(std::string_view text, const model::TradingProperties& properties);

private:
    std::vector<std::shared_ptr<ExternalLink>> mLinks;
    base::Subscription mLocaleChange;
};

}  // namespace mobile
