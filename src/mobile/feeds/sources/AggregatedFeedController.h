// Keeps one newest-first list of the articles of several sources, and reloads them on a timer.
#pragma once

#include <memory>
#include <vector>

#include "base/ObservableList.h"
#include "base/Timer.h"
#include "mobile/feeds/sources/HttpTransport.h"
#include "mobile/feeds/sources/News.h"
#include "mobile/feeds/sources/NewsFeedConfig.h"

namespace mobile {

class AggregatedFeedController final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};  // all sources have answered or failed

    AggregatedFeedController(AggregatedNewsFeed feed, base::Loop& loop, base::HttpClient& http);

    const AggregatedNewsFeed& feed() const { return mFeed; }
    // Of `News`. A screen may set a filter on it; hidden articles still take part in merging.
    const std::shared_ptr<base::ObservableList>& articles() const { return mArticles; }
    base::Instant lastUpdateDate() const { return mLastUpdateDate; }
    bool isLoaded() const { return mIsLoaded; }           // all sources have answered or failed once
    bool hasAnswer() const { return mHasAnswer; }         // of any source, be it without articles
    bool isEmpty() const { return mAll.empty(); }         // whatever the filter of `articles`
    int addedArticles() const { return mAddedArticles; }  // since the first load or the last reset
    void resetAddedArticles() { mAddedArticles = 0; }

    void update();                    // fetches every source now, and starts the timer
    void enableAutoUpdates(bool on);  // no effect before the first update

private:
    void onAnswer(const std::string& address, const base::Result<std::string>& body);
    void merge(const std::vector<NewsRef>& fetched);

    const AggregatedNewsFeed mFeed;
    base::Loop& mLoop;
    std::vector<std::unique_ptr<HttpTransport>> mSources;  // in the order of the feed's addresses
    base::Timer mTimer;
    std::vector<base::ItemRef> mAll;  // sorted; includes what the filter of `mArticles` hides
    const std::shared_ptr<base::ObservableList> mArticles = std::make_shared<base::ObservableList>();
    base::Instant mLastUpdateDate;
    int mAddedArticles = 0;
    bool mIsStarted = false, mIsLoaded = false, mHasAnswer = false;
};

}  // namespace mobile
