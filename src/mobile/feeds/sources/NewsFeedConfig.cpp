/*
 * Translates the news sections of the runtime configuration into a NewsFeedConfig. Sections that
 * are absent leave their defaults, and periods and counts are brought into a usable range here, so
 * that the loaders can take them as they are.
 */
#include "mobile/feeds/sources/NewsFeedConfig.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/RuntimeConfig.h"

namespace mobile {

namespace {

// 0 for what is no positive number. The upper limit, a week, keeps every timer's period within 32 bits.
double updateMinutes(const base::Record& section) {
    // A value that is not a number fails the comparison below as well, and so gives 0.
    const double minutes = section.get("updateTime").toNumber();
    return minutes > 0 ? std::min(minutes, 7.0 * 24 * 60) : 0;
}

// Takes a single address or a list of them. Repeated ones are dropped and the order of the first
// occurrences is kept.
std::vector<std::string> sourceAddresses(const base::Value& url) {
    const auto list = url.object<base::ValueList>();
    if (!list) return {url.toText()};
    std::vector<std::string> addresses;
    for (const auto& each : list->items)
        if (std::ranges::find(addresses, each.toText()) == addresses.end()) addresses.push_back(each.toText());
    if (addresses.empty()) addresses.emplace_back();  // its fetch fails, which ends a refresh
    return addresses;
}

AggregatedNewsFeed readAggregatedFeed(const base::Record& section, bool isTweetFeed) {
    AggregatedNewsFeed feed;
    if (section.has("nameId")) feed.name = base::localizedText(section.get("nameId").toText());
    feed.isTweetFeed = isTweetFeed;
    feed.sourceFeeds = sourceAddresses(section.get("url"));
    if (const int count = section.get("maxCount").toInt(); count > 0)
        feed.maxCount = static_cast<std::size_t>(count);
    // Fractions are cut off and one minute is the least: 2.9 becomes 2, while 0.5 and a missing
    // time become 1.
    feed.updateTime = std::chrono::minutes(std::max(1, static_cast<int>(updateMinutes(section))));
    return feed;
}

}  // namespace

NewsFeedConfig NewsFeedConfig::read(const config::RuntimeConfig& runtime) {
    using config::RuntimeConfig;
    NewsFeedConfig result;
    // This order decides the positions in `feeds`. Without a tweets section the articles move to
    // position 0, which NewsAggrigator selects at first.
    for (const auto kind : {RuntimeConfig::NEWS_TWEETS, RuntimeConfig::NEWS_ARTICLES}) {
        if (const auto section = runtime.getNewsConfig(kind))
            result.feeds.push_back(readAggregatedFeed(*section, kind == RuntimeConfig::NEWS_TWEETS));
    }
    if (const auto calendar = runtime.getNewsConfig(RuntimeConfig::NEWS_CALENDAR))
        result.calendarURL = calendar->get("url").toText();
    if (const auto video = runtime.getNewsConfig(RuntimeConfig::NEWS_VIDEO)) {
        constexpr int shortestPeriod = 10'000;
        result.videoFeedURL = video->get("url").toText();
        // Works in milliseconds, so fractions count: 0.1 minutes are 6000 ms and are raised to
        // 10000. A week is 604,800,000 ms, which still fits an int.
        if (const double minutes = updateMinutes(*video); minutes > 0)
            result.videoFeedUpdateTime =
                std::chrono::milliseconds(std::max(shortestPeriod, static_cast<int>(minutes * 60'000)));
    }
    return result;
}

}  // namespace mobile
