/*
 * Searches articles by title, description or author, remembers a read one by its link and opens
 * that link as a page; the casts need a list that holds News items only.
 */
#include "mobile/feeds/lists/NewsDetailedListController.h"

#include "mobile/feeds/sources/News.h"
#include "mobile/feeds/sources/RSSDecoder.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/OptionsController.h"

namespace mobile {

bool NewsDetailedListController::matches(const FeedItem& item) const {
    const auto& news = static_cast<const News&>(item);
    return contains(news.title) || contains(news.description) || contains(news.author);
}

void NewsDetailedListController::rememberRead(const FeedItem& item) {
    RSSDecoder::rememberReadNews(static_cast<const News&>(item).link);
    // Saved at each article, so the mark does not wait for a later save.
    options().save();
}

void NewsDetailedListController::open(const FeedItem& item) {
    Analytics::instance().logEvent(TrackedEvent::TWRArticles);
    openPage(Screen::showNewsArticle, static_cast<const News&>(item).link);
}

}  // namespace mobile
