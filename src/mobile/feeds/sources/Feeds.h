// The application's feed loaders. A login, a logout and a new runtime configuration replace them, so whoever
// listens to one of them also listens to RENEWED here.
#pragma once

#include <memory>

#include "mobile/feeds/sources/CalendarRSSLoader.h"
#include "mobile/feeds/sources/FeedUpdatesLoader.h"
#include "mobile/feeds/sources/NewsAggrigator.h"

namespace mobile {

class ApplicationMoments;
class TradingApplication;

class Feeds final : public base::EventDispatcher {
public:
    // The previous loaders are destroyed after this event, and their running loads never complete.
    static constexpr base::EventType<base::Event> RENEWED{"feedsRenewed"};

    static Feeds& instance();
    static void followApplication(ApplicationMoments& moments);

    // All are there once the application has started.
    const NewsFeedConfig& config() const { return mNews->config(); }
    NewsAggrigator& newsAggrigator() const { return *mNews; }  // without feeds if news is disabled
    const std::shared_ptr<CalendarRSSLoader>& calendarTransport() const { return mCalendar; }
    // Called when the calendar is shown: loads it if there is none or it is old, and is true then.
    bool updateCalendar() const;
    VideoFeedXMLTransport& videoFeedTransport() const { return mVideos->transport; }
    FeedUpdatesLoader& videoFeedUpdates() const { return mVideos->updates; }

private:
    struct Videos {
        Videos(base::Loop& loop, base::HttpClient& http) : transport(http), updates(loop, transport) {}

        VideoFeedXMLTransport transport;
        FeedUpdatesLoader updates;
    };

    void renew(const TradingApplication& application);

    std::unique_ptr<NewsAggrigator> mNews;
    std::shared_ptr<CalendarRSSLoader> mCalendar;
    std::unique_ptr<Videos> mVideos;
    bool mHasSession = false, mIsActive = true;
};

}  // namespace mobile
