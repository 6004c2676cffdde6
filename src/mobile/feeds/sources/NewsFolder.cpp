/*
 * Both searches first flatten the tree into a list, each folder before its children, and then scan
 * that list. The pointers they return belong to the tree and are valid only as long as its items.
 */
#include "mobile/feeds/sources/NewsFolder.h"

#include <algorithm>

namespace mobile {
namespace {

// Children must not be null, and a folder must not contain itself, or the recursion would not end.
void appendSubtree(const NewsItemBase& item, std::vector<const NewsItemBase*>& items) {
    items.push_back(&item);
    if (const auto* folder = dynamic_cast<const NewsFolder*>(&item))
        for (const auto& child : folder->children) appendSubtree(*child, items);
}

std::vector<const NewsItemBase*> subtreeOf(const NewsFolder& folder) {
    std::vector<const NewsItemBase*> items;
    appendSubtree(folder, items);
    return items;
}

}  // namespace

const NewsItemBase* NewsFolder::findItemById(std::int32_t wanted) const {
    const auto items = subtreeOf(*this);
    // Where several items share an id, the first in this order wins.
    const auto found = std::ranges::find(items, wanted, &NewsItemBase::id);
    return found == items.end() ? nullptr : *found;
}

std::vector<const NewsFeed*> NewsFolder::getNewsFeeds() const {
    std::vector<const NewsFeed*> feeds;
    for (const auto* item : subtreeOf(*this)) {
        const auto* feed = dynamic_cast<const NewsFeed*>(item);
        if (feed && std::ranges::find(feeds, feed->link, &NewsFeed::link) == feeds.end()) feeds.push_back(feed);
    }
    return feeds;
}

}  // namespace mobile
