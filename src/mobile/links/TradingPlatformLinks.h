// The links that every login starts with, and how the server's properties reach them.
#pragma once

#include "mobile/links/ExternalLinkStorage.h"

namespace mobile {

struct TradingPlatformLinks {
    static constexpr std::string_view LinkPropertyPrefix = "LINKS";
    static constexpr std::string_view researchLinkId = "{0002D3B1-6AC0-4302-8193-A0FD6BBB92CE}";
    static constexpr std::string_view myBRIXALinkId = "{241BCE99-0571-47F6-AB65-E637773067C1}";
    static constexpr std::string_view depositLinkId = "{A0C9A04A-7330-4CD7-8C75-BCF75458F694}";

    static std::unique_ptr<ExternalLinkStorage> createDefault();
    static void applyProperties(ExternalLinkStorage& storage, const model::TradingProperties& properties);

    static void load(const model::TradingProperties& properties);  // after each login
    static ExternalLinkStorage::Link find(std::string_view id);    // null if it is hidden or there is no session
};

}  // namespace mobile
