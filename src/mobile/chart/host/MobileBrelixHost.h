// The host of a chart's indicators, which also supplies the application's economic calendar.
#pragma once

#include "chart/control/BrelixHost.h"
#include "mobile/feeds/sources/Feeds.h"

namespace mobile {

class MobileBrelixHost final : public chart::BrelixHost {
public:
    using BrelixHost::BrelixHost;

    std::shared_ptr<indicators::ICalendarTransport> loadCalendar() override {
        const auto& feeds = Feeds::instance();
        const auto calendar = feeds.calendarTransport();
        if (!calendar->loadedCalendar() && !calendar->isLoading()) calendar->load(feeds.config().calendarURL);
        return calendar;
    }
};

}  // namespace mobile
