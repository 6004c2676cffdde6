#include <set>

#include "base/TimeZoneManager.h"
#include "mobile/TradingOnTablet.h"
#include "mobile/feeds/calendar/CalendarShortListController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

namespace {

struct FixedCalendar final : indicators::ICalendarTransport {
    void load(std::string_view) override {}
    bool isLoading() const override { return false; }
    std::shared_ptr<const indicators::EconomicCalendar> loadedCalendar() const override { return calendar; }

    std::shared_ptr<indicators::EconomicCalendar> calendar;
};

using UpcomingEvents = TradingOnTablet;

TEST_F(UpcomingEvents, AreThoseOfTheSymbolOrElsePastOnesOrElseThoseOfEuroAndDollar) {
    const auto transport = std::make_shared<FixedCalendar>();
    const auto list = stage::make<ui::DetailedList>();
    CalendarShortListController controller(*list, transport, loop,
                                           TradingApplication::instance().viewConfig().dateConverter);
    controller.initialize();
    const auto listed = [&](std::optional<std::string> symbol) {
        controller.setSymbol(std::move(symbol));
        std::string text;
        for (const auto& event : list->dataProvider()->items()) text += event->get("description").toText() + " ";
        return text;
    };
    EXPECT_EQ(listed("EUR/USD"), "");

    const auto now = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(loop.wallClock());
    std::vector<indicators::EconomicCalendarEventRef> events;
    for (const auto& [currency, hours] :
         {std::pair("JPY", -3), {"CHF", -2}, {"EUR", -1}, {"USD", 0}, {"EUR", 1}, {"GBP", 2}}) {
        auto& event = *events.emplace_back(std::make_shared<indicators::EconomicCalendarEvent>());
        event.currency = currency;
        event.description = currency + std::to_string(hours);
        event.date = now + std::chrono::hours(hours);
    }
    transport->calendar = std::make_shared<indicators::EconomicCalendar>();
    transport->calendar->setEvents(events);
    transport->dispatch(base::Event(FixedCalendar::COMPLETE));
    EXPECT_EQ(listed("EUR/USD"), "USD0 EUR1 ");
    EXPECT_EQ(listed("GBP/JPY"), "GBP2 ");
    EXPECT_EQ(listed("CHF/JPY"), "CHF-2 JPY-3 ");
    EXPECT_EQ(listed("AUD/NZD"), "USD0 EUR1 ");
    EXPECT_EQ(listed(std::nullopt), "USD0 ");
    controller.finalize();
}

TEST_F(UpcomingEvents, AreShownInLandscapeAndFollowTheRowSelector) {
    EXPECT_FALSE(find<stage::Component>("eventList"));
    turn();
    const auto currencies = [&] {
        std::set<std::string> all;
        for (const auto& event : control<ui::DetailedList>("eventList").dataProvider()->items())
            all.insert(event->get("currency").toText());
        return all;
    };
    EXPECT_EQ(currencies(), (std::set<std::string>{"EUR", "USD"}));
    tapControl("rowSelector");
    tapAt(visibleText("USD/JPY"));
    advance(1000);
    EXPECT_EQ(currencies(), (std::set<std::string>{"JPY", "USD"}));
}

TEST_F(UpcomingEvents, OfAnotherWeekAreLoadedWhenTheTraderReturns) {
    turn();
    const auto loads = [this] {
        return std::ranges::count_if(http.exchanges,
                                     [](auto& each) { return each->request.url.ends_with("calendar.rss"); });
    };
    const auto before = loads();
    for (const auto away : {std::chrono::hours(0), std::chrono::hours(96)}) {
        (*this)->activate(false);
        loop.setWallClock(loop.wallClock() + away);
        (*this)->activate(true);
        advance(1000);
        EXPECT_EQ(loads(), before + (away.count() > 0));
    }
}

}  // namespace

}  // namespace mobile
