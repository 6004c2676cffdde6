#include "mobile/feeds/sources/Feeds.h"

#include "base/Context.h"
#include "config/ApplicationFeature.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

Feeds& Feeds::instance() { return base::Context::current().get<Feeds>(); }

void Feeds::followApplication(ApplicationMoments& moments) {
    for (const auto moment : {Moment::started, Moment::configured}) {
        moments.at(moment, [](TradingApplication& application) {
            instance().mCalendar =
                std::make_shared<CalendarRSSLoader>(application.ports().loop, application.ports().http);
            instance().renew(application);
        });
    }
    for (const auto moment : {Moment::bindingSession, Moment::sessionLeft}) {
        moments.at(moment, [moment](TradingApplication& application) {
            instance().mHasSession = moment == Moment::bindingSession;
            instance().renew(application);
        });
    }
    for (const auto moment : {Moment::activated, Moment::deactivated}) {
        moments.at(moment, [moment](TradingApplication&) {
            auto& feeds = instance();
            feeds.mIsActive = moment == Moment::activated;
            if (feeds.mNews) feeds.mNews->enableAutoUpdates(feeds.mIsActive);
        });
    }
}

bool Feeds::updateCalendar() const {
    if (mCalendar->isCurrent()) return false;
    mCalendar->load(config().calendarURL);
    return true;
}

void Feeds::renew(const TradingApplication& application) {
    const auto& ports = application.ports();
    auto configured = NewsFeedConfig::read(application.appRuntimeConfig());
    if (application.isFeatureDisabled(config::ApplicationFeature::News)) configured.feeds.clear();
    const auto previousNews =
        std::exchange(mNews, std::make_unique<NewsAggrigator>(std::move(configured), ports.loop, ports.http));
    const auto previousVideos = std::exchange(mVideos, std::make_unique<Videos>(ports.loop, ports.http));
    if (mHasSession) mNews->load();
    mNews->enableAutoUpdates(mIsActive);
    dispatch(base::Event(RENEWED));
}

}  // namespace mobile
