// The videos of a video sitemap.
#pragma once

#include <memory>
#include <vector>

#include "mobile/feeds/sources/FeedItem.h"

namespace mobile {

struct VideoArticle final : FeedItem {
    std::string location;  // of the page that holds the video; the video's identity
    std::string videoURL;  // as the feed writes it; check it before opening it
};

struct VideoFeed {
    std::vector<std::shared_ptr<VideoArticle>> videos;  // in document order
};

}  // namespace mobile
