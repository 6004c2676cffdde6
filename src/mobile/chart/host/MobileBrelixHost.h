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
        feeds.updateCalendar();
        return feeds.calendarTransport();
    }
};

}  // namespace mobile
