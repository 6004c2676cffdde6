/*
 * Reads a feed document into News objects and keeps the list of read links in the options.
 * decodeRSS finds the items by the name of the root element, lets readAtomEntry or readRssItem
 * fill each article, and then does what both formats share: it completes the link, sets the
 * identity and marks the article as read. The mark is looked up by the completed link, so
 * rememberReadNews has to be given the link as the article carries it.
 */
#include "mobile/feeds/sources/RSSDecoder.h"

#include <algorithm>

#include "base/StringUtils.h"
#include "base/WebAddress.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/FeedDocument.h"
#include "mobile/feeds/sources/HtmlText.h"

namespace mobile {

namespace {

// The most entries that rememberReadNews leaves in the option. A folder counts as one, whatever it
// holds.
constexpr std::size_t mostReadNews = 1000;
constexpr std::string_view dublinCore = "http://purl.org/dc/elements/1.1/";

NewsRef readRssItem(const base::XmlNode& item) {
    auto news = std::make_shared<News>();
    news->title = feedField(item, "title");
    news->link = feedField(item, "link");
    news->description = feedField(item, "description");
    const auto guid = item.child(item.namespaceUri(), "guid");
    news->guid = feedField(item, "guid");
    // A permanent one is the article's address.
    if (news->link.empty() && guid && guid->attribute("isPermaLink") != "false" && base::isWebAddress(news->guid))
        news->link = news->guid;
    news->date = readFeedDate(feedField(item, "pubDate"));
    // Also used when there is a pubDate that can't be read.
    if (!news->date) news->date = readFeedDate(feedField(item, dublinCore, "date"));
    news->author = feedField(item, "author");
    if (news->author.empty()) news->author = feedField(item, dublinCore, "creator");
    while (news->author.ends_with(',')) news->author.pop_back();
    return news;
}

// By which the links inside the element are completed.
std::string baseOf(const base::XmlNode& element, std::string_view outer) {
    const auto& own = element.attribute("xml:base");
    return own.empty() ? std::string(outer) : base::resolveAddress(outer, own);
}

// Only titles marked as HTML are converted. In others a "<" or "&" is meant literally and has to
// stay.
std::string atomTitle(const base::XmlNode& parent) {
    const auto title = feedField(parent, "title");
    const auto node = parent.child(parent.namespaceUri(), "title");
    const bool isHtml = node && (node->attribute("type") == "html" || node->attribute("type") == "text/html");
    return isHtml ? plainTextOfHtml(title) : title;
}

// The other relations lead to comments, enclosures or the feed itself.
std::string atomLink(const base::XmlNode& entry) {
    const auto links = entry.elements(entry.namespaceUri(), "link");
    if (links.empty()) return {};
    const auto article = std::ranges::find_if(links, [](const auto& link) {
        return !link->hasAttribute("rel") || link->attribute("rel") == "alternate";
    });
    // Without an article link the first one of any relation is better than none.
    const auto& link = article == links.end() ? links.front() : *article;
    // The link's own xml:base comes first. decodeRSS then completes the result by the base of the
    // entry and of the feed.
    return base::resolveAddress(link->attribute("xml:base"), base::StringUtils::trim(link->attribute("href")));
}

// Leaves the guid empty, so decodeRSS identifies the article by its link or title.
NewsRef readAtomEntry(const base::XmlNode& entry) {
    auto news = std::make_shared<News>();
    news->title = atomTitle(entry);
    news->link = atomLink(entry);
    news->description = feedField(entry, "content");
    news->date = readFeedDate(feedField(entry, "published"));
    if (!news->date) news->date = readFeedDate(feedField(entry, "updated"));
    return news;
}

}  // namespace

base::Result<RSSFeed> RSSDecoder::decodeRSS(std::string_view bytes, std::size_t limit, std::string_view address) {
    const auto document = parseFeedDocument(bytes);
    if (!document) return base::Error{1, "Invalid or bad feed content or structure!"};
    const auto& root = *document;
    // Any other root is read as RSS and only needs a channel to be accepted.
    const bool isAtom = root->name() == "feed";
    const auto channel = isAtom ? root : root->child("channel");
    if (!channel) return base::Error{2, "Error Parsing Feed!\nInvalid link?"};

    // RSS 1.0 has its items beside the channel, not inside it.
    auto items = (root->name() == "RDF" ? root : channel)->elements(isAtom ? "entry" : "item");
    // Cut before the items are read, so the rest costs no decoding. These are the first in the
    // document, not the newest by date.
    if (limit > 0 && items.size() > limit) items.resize(limit);

    // Fetched once for all items. It may be null, in which case nothing counts as read.
    const auto readList = config::Options::getXML(config::OptionId::ReadNews);
    RSSFeed feed{isAtom ? atomTitle(*channel) : feedField(*channel, "title"), {}};
    // The bases nest: the feed's address completes the root's xml:base, and that completes the
    // item's.
    const auto feedBase = baseOf(*root, address);
    for (const auto& item : items) {
        auto news = isAtom ? readAtomEntry(*item) : readRssItem(*item);
        news->link = base::resolveAddress(baseOf(*item, feedBase), news->link);
        // Has to follow the completion of the link, so that the identity is the full address.
        if (news->guid.empty()) news->guid = news->link.empty() ? news->title : news->link;
        news->setRead(isReadNews(readList.get(), news->link));
        feed.items.push_back(std::move(news));
    }
    return feed;
}

// Calls itself for folders, so they may be nested to any depth.
bool RSSDecoder::isReadNews(const base::XmlNode* readList, std::string_view link) {
    return readList && std::ranges::any_of(readList->children(), [link](const base::XmlNodeRef& entry) {
               if (entry->hasAttribute("url") && entry->attribute("url") == link) return true;
               return entry->name() == "folder" && isReadNews(entry.get(), link);
           });
}

void RSSDecoder::rememberReadNews(std::string_view link) {
    const auto stored = config::Options::getXML(config::OptionId::ReadNews);
    // A link that is already listed keeps its place and is not moved to the end.
    if (link.empty() || isReadNews(stored.get(), link)) return;
    // A copy, because an option that is changed in place counts as unchanged.
    const auto list = base::XmlNode::element("readNews");
    if (stored) {
        const auto& known = stored->children();
        // Leaves room for the new entry: of 1000 stored ones the last 999 are kept, and the new
        // one makes 1000 again.
        const auto kept = std::min(known.size(), mostReadNews - 1);
        std::for_each(known.end() - static_cast<std::ptrdiff_t>(kept), known.end(),
                      [&](const auto& entry) { list->add(entry); });
    }
    // New entries go to the end, which is why the oldest are at the front and are dropped first.
    list->add("news")->setAttribute("url", link);
    config::Options::setValue(config::OptionId::ReadNews, list);
}

}  // namespace mobile
