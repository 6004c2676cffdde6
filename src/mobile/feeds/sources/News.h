// One article of a news feed.
#pragma once

#include <memory>

#include "mobile/feeds/sources/FeedItem.h"

namespace mobile {

struct News final : FeedItem {
    std::string link;         // as the feed writes it; check it before opening it
    std::string description;  // may hold markup; it is searched, never shown
    std::string author;       // empty for none
    std::string guid;         // the article's identity
};

using NewsRef = std::shared_ptr<News>;

}  // namespace mobile
