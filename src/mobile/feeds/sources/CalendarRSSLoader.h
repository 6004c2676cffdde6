// Loads the economic calendar: an RSS feed in which each item's description holds one event as XML elements.
#pragma once

#include "base/Loop.h"
#include "indicators/data/ICalendarTransport.h"
#include "mobile/feeds/sources/HttpTransport.h"

namespace mobile {

class CalendarRSSLoader final : public indicators::ICalendarTransport {
public:
    using Calendar = std::shared_ptr<const indicators::EconomicCalendar>;

    CalendarRSSLoader(const base::Loop& clock, base::HttpClient& http) : mClock(clock), mTransport(http) {}

    // Null for what is no feed. An event without a readable time keeps the default `CivilTime`.
    static Calendar decode(std::string_view bytes);

    void load(std::string_view url) override;
    bool isLoading() const override { return mTransport.isLoading(); }
    Calendar loadedCalendar() const override { return mCalendar; }
    bool isCurrent() const;  // it was loaded in this week, and in the last few hours

private:
    const base::Loop& mClock;
    HttpTransport mTransport;
    Calendar mCalendar;
    base::Instant mLoadedAt;
};

}  // namespace mobile
