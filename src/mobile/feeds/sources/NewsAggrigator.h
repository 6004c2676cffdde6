// Owns the article lists of all configured feeds, and knows which one the trader reads. Destroying it cancels all
// fetches.
#pragma once

#include <memory>
#include <vector>

#include "mobile/feeds/sources/AggregatedFeedController.h"

namespace mobile {

class NewsAggrigator final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};  // of any feed
    static constexpr base::EventType<base::Event> CHANGE{"change"};      // another feed is selected

    NewsAggrigator(NewsFeedConfig config, base::Loop& loop, base::HttpClient& http);

    const NewsFeedConfig& config() const { return mConfig; }
    // Feeds are named by their position in `config().feeds`.
    AggregatedFeedController& feed(std::size_t position) const { return *mControllers.at(position); }
    AggregatedFeedController* selectedFeed() const { return mSelected; }  // null where there are no feeds
    void setSelectedFeed(std::size_t position);

    void load();
    void enableAutoUpdates(bool on);

private:
    const NewsFeedConfig mConfig;
    std::vector<std::unique_ptr<AggregatedFeedController>> mControllers;
    AggregatedFeedController* mSelected = nullptr;
};

}  // namespace mobile
