#include "mobile/feeds/sources/CalendarRSSLoader.h"

#include "base/TimeZoneManager.h"
#include "base/Utf8.h"
#include "mobile/feeds/sources/FeedDates.h"
#include "mobile/feeds/sources/FeedDocument.h"
#include "mobile/feeds/sources/RSSDecoder.h"

namespace mobile {

namespace {

// Far more than a screen shows. Measuring a huge text would stall the loop that also shows prices.
constexpr std::size_t longestRowText = 500, longestComment = 20'000;

std::string rowText(const base::XmlNode& record, std::string_view name) {
    return std::string(base::characters(feedField(record, name), 0, longestRowText));
}

indicators::EconomicCalendarEventRef readCalendarEvent(const base::XmlNode& record) {
    auto event = std::make_shared<indicators::EconomicCalendarEvent>();
    event->importance = indicators::eventImportanceFromString(feedField(record, "importance"));
    event->currency = rowText(record, "currency");
    event->actualValue = rowText(record, "actual");
    event->forecastValue = rowText(record, "forecast");
    event->previousValue = rowText(record, "previous");
    event->description = rowText(record, "title");
    event->comment = base::characters(feedField(record, "longComment"), 0, longestComment);
    if (const auto date = readFeedDate(feedField(record, "datetime")))
        event->date = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(*date);
    return event;
}

// A feed has the events of one week, from Sunday on.
auto weekOf(base::Instant time) {
    constexpr std::chrono::days fromSundayTo1970{4};
    return std::chrono::floor<std::chrono::weeks>(time + fromSundayTo1970);
}

}  // namespace

CalendarRSSLoader::Calendar CalendarRSSLoader::decode(std::string_view bytes) {
    constexpr std::size_t mostEvents = 10'000;
    const auto feed = RSSDecoder::decodeRSS(bytes, mostEvents);
    if (!feed) return nullptr;
    std::vector<indicators::EconomicCalendarEventRef> events;
    for (const auto& item : feed->items) {
        // Leniently, or a title such as "S&P index" would cost the trader the event.
        if (const auto record = base::XmlNode::parseLeniently("<event>" + item->description + "</event>"))
            events.push_back(readCalendarEvent(**record));
    }
    auto calendar = std::make_shared<indicators::EconomicCalendar>();
    calendar->setEvents(std::move(events));
    return calendar;
}

void CalendarRSSLoader::load(std::string_view url) {
    mTransport.loadNews(url, [this](const base::Result<std::string>& body) {
        if (auto calendar = body ? decode(*body) : nullptr) {
            mCalendar = std::move(calendar);
            mLoadedAt = mClock.wallClock();
        }
        dispatch(base::Event(COMPLETE));
    });
}

bool CalendarRSSLoader::isCurrent() const {
    constexpr std::chrono::hours longestAge{4};
    const auto now = mClock.wallClock();
    return mCalendar && weekOf(now) == weekOf(mLoadedAt) && std::chrono::abs(now - mLoadedAt) < longestAge;
}

}  // namespace mobile
