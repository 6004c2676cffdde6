#include "mobile/feeds/sources/RSSDecoder.h"

#include <algorithm>

#include "base/StringUtils.h"
#include "config/options/Options.h"
#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/FeedDocument.h"

namespace mobile {

namespace {

constexpr std::string_view dublinCore = "http://purl.org/dc/elements/1.1/";

NewsRef readRssItem(const base::XmlNode& item) {
    auto news = std::make_shared<News>();
    news->title = feedField(item, "title");
    news->link = feedField(item, "link");
    news->description = feedField(item, "description");
    news->guid = feedField(item, "guid");
    news->date = readFeedDate(feedField(item, "pubDate"));
    if (!news->date) news->date = readFeedDate(feedField(item, dublinCore, "date"));
    news->author = feedField(item, "author");
    if (news->author.empty()) news->author = feedField(item, dublinCore, "creator");
    while (news->author.ends_with(',')) news->author.pop_back();
    return news;
}

NewsRef readAtomEntry(const base::XmlNode& entry) {
    auto news = std::make_shared<News>();
    news->title = feedField(entry, "title");
    if (const auto link = entry.child(entry.namespaceUri(), "link"))
        news->link = base::StringUtils::trim(link->attribute("href"));
    news->description = feedField(entry, "content");
    news->date = readFeedDate(feedField(entry, "published"));
    if (!news->date) news->date = readFeedDate(feedField(entry, "updated"));
    return news;
}

}  // namespace

base::Result<RSSFeed> RSSDecoder::decodeRSS(std::string_view bytes, std::size_t limit) {
    const auto document = parseFeedDocument(bytes);
    if (!document) return base::Error{1, "Invalid or bad feed content or structure!"};
    const auto& root = *document;
    const bool isAtom = root->name() == "feed";
    const auto channel = isAtom ? root : root->child("channel");
    if (!channel) return base::Error{2, "Error Parsing Feed!\nInvalid link?"};

    // RSS 1.0 has its items beside the channel, not inside it.
    auto items = (root->name() == "RDF" ? root : channel)->elements(isAtom ? "entry" : "item");
    if (limit > 0 && items.size() > limit) items.resize(limit);

    const auto readList = config::Options::getXML("readNews");
    RSSFeed feed{feedField(*channel, "title"), {}};
    for (const auto& item : items) {
        auto news = isAtom ? readAtomEntry(*item) : readRssItem(*item);
        if (news->guid.empty()) news->guid = news->link.empty() ? news->title : news->link;
        news->setRead(isReadNews(readList.get(), news->link));
        feed.items.push_back(std::move(news));
    }
    return feed;
}

bool RSSDecoder::isReadNews(const base::XmlNode* readList, std::string_view link) {
    return readList && std::ranges::any_of(readList->children(), [link](const base::XmlNodeRef& entry) {
               if (entry->hasAttribute("url") && entry->attribute("url") == link) return true;
               return entry->name() == "folder" && isReadNews(entry.get(), link);
           });
}

}  // namespace mobile
