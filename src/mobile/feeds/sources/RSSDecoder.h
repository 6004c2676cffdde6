// Turns an RSS 1.0, RSS 2.0 or Atom 1.0 document into articles.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/XmlNode.h"
#include "mobile/feeds/sources/News.h"

namespace mobile {

struct RSSFeed {
    std::string title;
    std::vector<NewsRef> items;  // in document order
};

class RSSDecoder {
public:
    // The first `limit` articles, or all for 0. Those that the option "readNews" lists are marked as read. Relative
    // links are completed by the address of the feed.
    static base::Result<RSSFeed> decodeRSS(std::string_view bytes, std::size_t limit = 0,
                                           std::string_view address = {});

    // Whether a child of the list, or of a "folder" in it, has the link as its "url".
    static bool isReadNews(const base::XmlNode* readList, std::string_view link);
    // Adds it to the option, where the oldest make room for the newest.
    static void rememberReadNews(std::string_view link);
};

}  // namespace mobile
