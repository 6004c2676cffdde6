// The feeds that the broker's runtime configuration offers.
#pragma once

#include <chrono>
#include <limits>
#include <string>
#include <vector>

namespace config {
class RuntimeConfig;
}

namespace mobile {

// One list of articles, merged from one or more sources.
struct AggregatedNewsFeed {
    std::string name;
    bool isTweetFeed = false;
    std::vector<std::string> sourceFeeds;                    // their addresses, each once
    std::size_t maxCount = std::numeric_limits<int>::max();  // of the list, and of one fetch
    std::chrono::minutes updateTime{1};
};

struct NewsFeedConfig {
    static NewsFeedConfig read(const config::RuntimeConfig& runtime);

    std::vector<AggregatedNewsFeed> feeds;  // tweets, then articles
    std::string calendarURL;
    std::string videoFeedURL;                          // empty: no videos
    std::chrono::milliseconds videoFeedUpdateTime{0};  // 0: no timed reloads
};

}  // namespace mobile
