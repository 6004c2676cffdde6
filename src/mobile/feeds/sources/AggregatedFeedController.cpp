#include "mobile/feeds/sources/AggregatedFeedController.h"

#include <algorithm>
#include <unordered_set>

#include "base/CrashReport.h"
#include "mobile/feeds/sources/RSSDecoder.h"
#include "mobile/feeds/sources/TransportFactory.h"

namespace mobile {

AggregatedFeedController::AggregatedFeedController(AggregatedNewsFeed feed, base::Loop& loop,
                                                   base::HttpClient& http)
    : mFeed(std::move(feed)),
      mLoop(loop),
      mTimer(loop, mFeed.updateTime, [this] { update(); }),
      mLastUpdateDate(loop.wallClock()) {
    while (mSources.size() < mFeed.sourceFeeds.size())
        mSources.push_back(TransportFactory::getInstance().getTransportInstance(http));
    mArticles->setSort(FeedItem::isNewer);
}

void AggregatedFeedController::update() {
    mIsStarted = true;
    mTimer.start();
    auto address = mFeed.sourceFeeds.begin();
    for (auto& source : mSources) {
        source->loadNews(*address, [this, address = *address](const auto& body) { onAnswer(address, body); });
        ++address;
    }
}

void AggregatedFeedController::enableAutoUpdates(bool on) {
    if (on && mIsStarted)
        mTimer.start();
    else
        mTimer.stop();
}

void AggregatedFeedController::onAnswer(const std::string& address, const base::Result<std::string>& body) {
    if (const auto fetched = body ? RSSDecoder::decodeRSS(*body, mFeed.maxCount, address) : body.error()) {
        base::CrashReport::log("News updates are received, start processing");
        mLastUpdateDate = mLoop.wallClock();
        mHasAnswer = true;
        merge(fetched->items);
        base::CrashReport::log("End processing of the news updates");
    }
    if (std::ranges::any_of(mSources, &HttpTransport::isLoading)) return;
    mIsLoaded = true;
    dispatch(base::Event(COMPLETE));
}

void AggregatedFeedController::merge(const std::vector<NewsRef>& fetched) {
    std::unordered_set<std::string_view> guids;
    for (const auto& known : mAll) guids.insert(static_cast<const News&>(*known).guid);
    std::vector<base::ItemRef> added;
    for (auto news = fetched.rbegin(); news != fetched.rend(); ++news)
        if (guids.insert((*news)->guid).second) added.push_back(*news);
    if (added.empty()) return;
    std::ranges::reverse(added);

    const bool wasEmpty = mAll.empty();
    mAll.insert(mAll.end(), added.begin(), added.end());
    std::ranges::stable_sort(mAll, FeedItem::isNewer);
    std::unordered_set<base::ItemRef> trimmed;
    for (; mAll.size() > mFeed.maxCount; mAll.pop_back()) trimmed.insert(mAll.back());
    // An article that is too old for the list is not new, however often its source repeats it.
    std::erase_if(added, [&](const base::ItemRef& news) { return trimmed.erase(news) > 0; });
    if (mIsLoaded) mAddedArticles += static_cast<int>(added.size());

    // Single changes keep the scroll position of a list that is being read.
    constexpr std::size_t mostSingleChanges = 100;
    if (wasEmpty || added.size() > mostSingleChanges) return mArticles->setItems(mAll);
    for (const auto& news : trimmed) mArticles->remove(news);
    for (const auto& news : added) mArticles->add(news);
}

}  // namespace mobile
