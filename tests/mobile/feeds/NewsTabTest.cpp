#include <gmock/gmock.h>

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/feeds/calendar/CalendarEventsDialogController.h"
#include "mobile/feeds/calendar/CalendarItemRenderer.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/feeds/calendar/CalendarSearch.h"
#include "mobile/feeds/lists/NewsLabelFormatter.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "stage/Bitmap.h"
#include "stage/controls/DataGroup.h"
#include "ui/controls/tabs/TabControl.h"

namespace mobile {

namespace {

using namespace std::chrono_literals;

class NewsTab : public TraderOnPhone {
protected:
    void open(std::string_view topic) {
        showLastTabs();
        tapText("TabNews"_text);
        tapControl("feedCombo");
        tapText(topic);
        advance(1000);
    }
    std::string tabText(std::string_view field) {
        std::vector<ui::TabControl*> bars;
        collect(*phone, bars);
        for (const auto& tab : bars.at(0)->dataProvider()->items())
            if (tab->get("label").toText() == "News") return tab->get(field).toText();
        return "no tab";
    }
    // From now on the RSS 2.0 source of articles sends this item, dated in the future so that it comes first.
    void publish(const std::string& item) {
        http.server = [item, others = broker.server()](const auto& exchange) {
            if (!exchange->request.url.ends_with("markets.rss")) return others(exchange);
            exchange->answer(
                200, "<rss><channel><item>" + item + "<pubDate>1 Jan 2099</pubDate></item></channel></rss>");
        };
    }
    void pullDown() { drag(control("detailedList"), {0, 500}, 1000); }
    Texts column(int fieldId) const {
        Texts texts;
        for (const auto* row : rows()) texts.push_back(textOf(*row, fieldId));
        return texts;
    }
};

TEST_F(NewsTab, AnArticleOpensAndIsThenMarkedAsRead) {
    webViews.hasEngine = false;  // so the page closes by itself and the list is shown again
    publish("<title>Fresh</title><link>https://news.example/1</link>");
    startWithSession();
    open("LbNewsAll"_text);
    tapText("Fresh");
    advance(2000);
    EXPECT_THAT(device.opened, testing::ElementsAre("https://news.example/1"));
    EXPECT_EQ(rows().at(0)->getLabel(NewsDetails::Title)->styleName(), "newsTitleRead");
    EXPECT_EQ(rows().at(1)->getLabel(NewsDetails::Title)->styleName(), "newsTitleUnread");
}

TEST_F(NewsTab, AnArticleStaysReadAfterARestart) {
    webViews.hasEngine = false;
    publish("<title>Fresh</title><link>https://news.example/1</link>");
    startWithSession();
    open("LbNewsAll"_text);
    tapText("Fresh");
    restart();  // without a chance to save anything
    start();
    logIn();
    advance(2000);
    open("LbNewsAll"_text);
    EXPECT_EQ(rows().at(0)->getLabel(NewsDetails::Title)->styleName(), "newsTitleRead");
    EXPECT_EQ(rows().at(1)->getLabel(NewsDetails::Title)->styleName(), "newsTitleUnread");
}

TEST_F(NewsTab, AVideoFilePlaysDirectlyAndAnotherAddressEscapedInAPlayer) {
    http.server = [others = broker.server()](const auto& exchange) {
        if (!exchange->request.url.ends_with("videos.xml")) return others(exchange);
        exchange->answer(200, R"(<urlset xmlns:v="http://www.google.com/schemas/sitemap-video/1.1">
            <url><v:video><v:title>File</v:title><v:content_loc>https://v/a.mp4</v:content_loc></v:video></url>
            <url><v:video><v:title>Player</v:title><v:content_loc>https://v/"&gt;&lt;b</v:content_loc></v:video></url>
            </urlset>)");
    };
    startWithSession();
    open("LbVideos"_text);
    tapText("File");
    EXPECT_EQ(webViews.pages.at(0)->url, "https://v/a.mp4");
    tapText("BtnBack"_text);
    EXPECT_THAT(webViews.pages, testing::IsEmpty());
    tapText("Player");
    EXPECT_THAT(webViews.pages.at(0)->html, testing::HasSubstr(R"(src="https://v/&quot;&gt;&lt;b?autoplay=1")"));
}

TEST_F(NewsTab, OnlyWebLinksOpen) {
    publish("<title>Trap</title><link>file:///etc/passwd</link>");
    startWithSession();
    open("LbNewsAll"_text);
    tapText("Trap");
    EXPECT_TRUE(sees("MsgFeedLinkRefused"_text));
    EXPECT_THAT(device.opened, testing::IsEmpty());
}

TEST_F(NewsTab, PullingDownReloadsAndTheSearchFindsTheNewArticle) {
    startWithSession();
    open("LbNewsAll"_text);
    publish("<title>Über Nacht</title>");
    pullDown();
    advance(300);
    EXPECT_TRUE(sees("LbUpdating"_text));
    advance(1500);
    EXPECT_FALSE(sees("LbUpdating"_text));
    enter("searchInput", "üBER");
    EXPECT_THAT(column(NewsDetails::Title), testing::ElementsAre("Über Nacht"));
    EXPECT_EQ(tabText("detailsText"), "(1)");
}

TEST_F(NewsTab, ASearchThatFindsNothingSaysSo) {
    startWithSession();
    for (const auto& topic : {"LbNewsAll"_text, "LbRealTimeNews"_text, "LbVideos"_text}) {
        SCOPED_TRACE(topic);
        open(topic);
        EXPECT_FALSE(sees("LbNoResultsFound"_text));
        enter("searchInput", "zzz");
        EXPECT_TRUE(sees("LbNoResultsFound"_text));
        enter("searchInput", "e");
        EXPECT_FALSE(sees("LbNoResultsFound"_text));
    }
}

TEST_F(NewsTab, ASearchInAScrolledListShowsItsNewestFindFirst) {
    startWithSession();
    open("LbNewsAll"_text);
    auto& list = control<ui::DetailedList>("detailedList");
    for (int i = 0; i < 4; ++i) drag(list, {0, -300}, 500);
    advance(2000);
    ASSERT_GT(list.dataGroup()->verticalScrollPosition(), 0);
    enter("searchInput", "in");
    EXPECT_EQ(list.dataGroup()->verticalScrollPosition(), 0);
}

TEST_F(NewsTab, TheCalendarKeepsItsPlaceForTheReturnButNotForASearch) {
    startWithSession();
    open("LbEventsCalendar"_text);
    auto& list = control<ui::DetailedList>("detailedList");
    const auto position = [&list] { return list.dataGroup()->verticalScrollPosition(); };
    const double before = position();
    ASSERT_GT(before, 0);
    open("LbNewsAll"_text);
    open("LbEventsCalendar"_text);
    EXPECT_EQ(position(), before);
    enter("searchInput", "u");
    EXPECT_EQ(position(), 0);
    open("LbNewsAll"_text);
    open("LbEventsCalendar"_text);
    EXPECT_EQ(position(), 0);
    drag(list, {0, -200}, 500);
    advance(2000);
    const double found = position();
    ASSERT_GT(found, 0);
    open("LbNewsAll"_text);
    open("LbEventsCalendar"_text);  // the search is still there
    EXPECT_EQ(position(), found);
}

TEST_F(NewsTab, TheCalendarKeepsItsPlaceWhenItsFilterCloses) {
    startWithSession();
    open("LbEventsCalendar"_text);
    const auto position = [this] {
        return control<ui::DetailedList>("detailedList").dataGroup()->verticalScrollPosition();
    };
    const double before = position();
    ASSERT_GT(before, 0);
    tapControl("filterButton");
    tapText("BtnBack"_text);
    EXPECT_EQ(position(), before);
}

TEST_F(NewsTab, AListThatDoesNotLoadSaysSoUntilItDoes) {
    using Exchange = base::FakeHttpClient::Exchange;
    const auto isNews = [](const Exchange& exchange) {
        return exchange.request.url.find("/news/") != std::string::npos;
    };
    const std::function<void(Exchange&)> faults[] = {
        [](Exchange& exchange) { exchange.answer(503, ""); },
        [](Exchange& exchange) { exchange.fail("no answer in time"); },
        [](Exchange& exchange) { exchange.answer(200, "<html>Please log in to this network.</html>"); }};
    const auto silentNews = [&, others = broker.server()](const auto& exchange) {
        if (!isNews(*exchange)) others(exchange);
    };
    http.server = silentNews;
    startWithSession();
    open("LbNewsAll"_text);
    EXPECT_TRUE(sees("LbChartsLoading"_text));
    for (const auto& topic : {"LbNewsAll"_text, "LbRealTimeNews"_text, "LbEventsCalendar"_text, "LbVideos"_text}) {
        http.server = silentNews;
        open(topic);
        for (const auto& fault : faults) {
            for (const auto& exchange : std::vector(http.exchanges))
                if (exchange->open() && isNews(*exchange)) fault(*exchange);
            advance(2000);
            EXPECT_TRUE(sees("MsgFeedNotLoaded"_text)) << topic;
            pullDown();
        }
        http.server = broker.server();
        for (const auto& exchange : std::vector(http.exchanges))
            if (exchange->open()) http.server(exchange);
        advance(2000);
        EXPECT_FALSE(sees("MsgFeedNotLoaded"_text)) << topic;
        EXPECT_FALSE(rows().empty()) << topic;
    }
}

TEST_F(NewsTab, EachListOpensAtItsNewestItemAndATurnLeavesNoBlankSpace) {
    startWithSession();
    open("LbEventsCalendar"_text);
    turn();
    auto& list = control<ui::DetailedList>("detailedList");
    const auto& content = *list.dataGroup();
    for (int i = 0; i < 5; ++i) drag(list, {0, -200}, 500);
    advance(2000);
    ASSERT_GT(content.verticalScrollPosition(), 0);
    turn();
    EXPECT_LE(content.verticalScrollPosition(), std::max(0.0, content.contentHeight() - content.height()));
    open("LbNewsAll"_text);
    EXPECT_EQ(content.verticalScrollPosition(), 0);
}

TEST_F(NewsTab, ALogoutDuringARefreshLeavesNothingBehind) {
    startWithSession();
    open("LbEventsCalendar"_text);
    pullDown();
    logOut();
    advance(2000);
    logIn();
    advance(3000);
    EXPECT_FALSE(sees("LbUpdating"_text));
}

TEST_F(NewsTab, ANewConfigurationEndsARefreshAndLoadsTheListAgain) {
    startWithSession();
    open("LbVideos"_text);
    http.server = {};
    pullDown();
    advance(3000);
    ASSERT_TRUE(sees("LbUpdating"_text));
    http.server = broker.server();
    TradingApplication::instance().reloadLocale();
    advance(2000);
    EXPECT_FALSE(sees("LbUpdating"_text));
    EXPECT_THAT(column(NewsDetails::Title).at(0), testing::StartsWith("Briefing"));
    EXPECT_EQ(tabText("detailsText"), "(10)");
}

TEST_F(NewsTab, TheBadgeCountsWhatCameWhileAnotherTabWasShown) {
    startWithSession();
    auto& news = Feeds::instance().newsAggrigator();
    news.setSelectedFeed(1);
    EXPECT_EQ(tabText("badgeLabel"), "");
    publish("<title>Fresh</title>");
    for (int pass = 0; pass < 2; ++pass) {
        news.load();
        advance(100);
        EXPECT_EQ(tabText("badgeLabel"), "1");
    }
    open("LbNewsAll"_text);
    EXPECT_EQ(tabText("badgeLabel"), "");
}

TEST_F(NewsTab, TheCalendarIsFilteredAndSearchedAndShowsAnEvent) {
    startWithSession();
    open("LbEventsCalendar"_text);
    EXPECT_THAT(column(CalendarDetails::Importance), testing::Contains("LbCalendarLow"_text));
    tapControl("filterButton");
    tapText("LbCalendarLow"_text);
    tapText("CHF");
    tapText("BtnBack"_text);
    EXPECT_EQ(config::Options::getString(config::OptionId::NewsCalendarFilter), "0,;CHF,;false");
    EXPECT_THAT(column(CalendarDetails::Importance), testing::Not(testing::Contains("LbCalendarLow"_text)));

    enter("searchInput", "med");
    EXPECT_THAT(column(CalendarDetails::Importance), testing::Each("Medium"));
    tapAt(*rows().at(0)->getLabel(CalendarDetails::Description));
    EXPECT_TRUE(sees("An invented release for practice."));
}

TEST_F(NewsTab, AFigureWithALongUnitIsNotWrittenOverALongTitle) {
    device.languageText = "de_DE";
    restart();
    http.server = [others = broker.server()](const auto& exchange) {
        if (!exchange->request.url.ends_with("calendar.rss")) return others(exchange);
        std::string items;
        for (const auto* figure : {"-$1.2 Milliarden", "-$45.1B"})
            items +=
                "<item><description><![CDATA[<title>Harmonised index of consumer prices, flash estimate</title>"
                "<datetime>2099-01-01</datetime><forecast>" +
                std::string(figure) + "</forecast>]]></description></item>";
        exchange->answer(200, "<rss><channel>" + items + "</channel></rss>");
    };
    startWithSession();
    open("LbEventsCalendar"_text);
    EXPECT_THAT(column(CalendarDetails::ForecastValue), testing::ElementsAre("-$1.2\n Milliarden", "-$45.1B"));
    EXPECT_THAT(overlappingTexts(), testing::IsEmpty());
}

TEST_F(NewsTab, TheCalendarSearchKnowsCurrenciesImportanceWeekdaysAndPhrases) {
    startWithSession();
    indicators::EconomicCalendarEvent event;
    event.currency = "EUR";
    event.importance = indicators::EventImportance::High;
    event.description = "Trade Balance";
    const base::CivilTime thursday;  // 1 January 1970
    const std::pair<const char*, bool> cases[] = {
        {"eur high", true},       {"usd eur", true},       {"usd", false},     {"H", true},
        {"med", false},           {"thu", true},           {"Thursday", true}, {"fri", false},
        {"trade  balance", true}, {"balance trade", false}};
    for (const auto& [text, found] : cases) {
        EXPECT_EQ(CalendarSearch(text).matches(event, thursday), found) << text;
    }
}

TEST_F(NewsTab, DatesAreWrittenByTheirAge) {
    startWithSession();
    const auto now = std::chrono::floor<std::chrono::days>(loop.wallClock()) + 24h + 5h + 10min;
    base::SimulatedLoop clock;
    clock.setWallClock(now);
    NewsLabelFormatter formatter(
        clock,
        std::make_shared<ui::DateViewFormatter>(TradingApplication::instance().session()->dataModel(),
                                                ui::DateViewFormat::UTC),
        NewsLabelFormatter::Today::hoursAgo);
    const std::pair<std::chrono::minutes, const char*> cases[] = {
        {25min, "Today, less than an hour ago"}, {1h, "Today, an hour ago"},
        {4h + 40min, "Today, 4 hours ago"},      {5h + 10min, "Today, 5 hours ago"},
        {5h + 20min, "Yesterday, 23:50"},        {29h + 10min, "Yesterday, 00:00"}};
    for (const auto& [age, text] : cases) {
        const auto news = std::make_shared<News>();
        news->date = now - age;
        EXPECT_EQ(formatter.format(news, {NewsDetails::Date, "date"}), text);
    }
}

TEST_F(NewsTab, TheWordTodayEndsWithItsDay) {
    startWithSession();
    open("LbNewsAll"_text);
    const auto saysToday = testing::Contains(testing::StartsWith("Today"));
    ASSERT_THAT(column(NewsDetails::Date), saysToday);
    http.server = {};  // the articles stay as they are
    loop.setWallClock(loop.wallClock() + 24h);
    advance(61'000);
    EXPECT_THAT(column(NewsDetails::Date), testing::Not(saysToday));
}

TEST_F(NewsTab, AnOldCalendarIsLoadedAgainWhenItIsShown) {
    startWithSession();
    open("LbEventsCalendar"_text);
    const auto loads = [this] {
        return std::ranges::count_if(http.exchanges,
                                     [](auto& each) { return each->request.url.ends_with("calendar.rss"); });
    };
    const auto showAgain = [this] {
        showTab("TabRates"_text);
        tapText("TabRates"_text);
        showLastTabs();
        tapText("TabNews"_text);
        advance(1000);
    };
    const auto atFirst = loads();
    showAgain();
    EXPECT_EQ(loads(), atFirst);
    loop.setWallClock(loop.wallClock() + 96h);
    showAgain();
    EXPECT_EQ(loads(), atFirst + 1);
}

TEST_F(NewsTab, ATapOnALiveItemThatIsCutShowsItsWholeText) {
    const std::string text = "Long" + std::string(400, '.');
    http.server = [&, others = broker.server()](const auto& exchange) {
        if (!exchange->request.url.ends_with("wire.atom")) return others(exchange);
        exchange->answer(
            200, "<feed><entry><title>Short</title></entry><entry><title>" + text + "</title></entry></feed>");
    };
    startWithSession();
    open("LbRealTimeNews"_text);
    tapAt(*rows().at(0)->getLabel(NewsDetails::Title));
    EXPECT_FALSE(sees("BtnCancel"_text));
    EXPECT_FALSE(sees(text));
    tapAt(*rows().at(1)->getLabel(NewsDetails::Title));
    EXPECT_TRUE(sees(text));
}

TEST_F(NewsTab, TheEventsOfAChartBarAreListedInAPopup) {
    startWithSession();
    auto event = std::make_shared<indicators::EconomicCalendarEvent>();
    event->date = base::CivilTime::of(2026, 1, 5, 13, 30);
    event->description = "German Consumer Price Index - EU Harmonised (YoY)";
    event->importance = indicators::EventImportance::High;
    event->actualValue = "1%";
    event->forecastValue = "2%";
    auto& factory = TradingApplication::instance().viewFactory();
    const auto popup = factory.make(Screen::calendarEventsView);
    dynamic_cast<CalendarEventsDialogController&>(*popup).events = {event};
    config::Options::setValue(config::OptionId::ChartDateTagFormat, 1);
    factory.showDialog(popup);
    advance(1000);
    EXPECT_TRUE(sees("05/01 13:30 " + event->description)) << "as on the time axis";
    EXPECT_THAT(cutTexts(), testing::IsEmpty());
    EXPECT_TRUE(sees("(High) Actual=1% Forecast=2%"));
    tapText("BtnCloseWindow"_text);
    EXPECT_FALSE(sees("(High) Actual=1% Forecast=2%"));
}

// The calendar has "Jobs" in over six minutes, and "Prices" a minute ago.
class CalendarReminder : public NewsTab {
protected:
    CalendarReminder() {
        startWithSession();
        const auto event = [](const std::string& title, base::CivilTime time) {
            return "<item><description><![CDATA[<title>" + title + "</title><datetime>" +
                   base::Convertor::toDateTimeString(time) + "</datetime>]]></description></item>";
        };
        const auto now = registry().now();
        const auto feed =
            "<rss><channel>" + event("Prices", now - 1min) + event("Jobs", now + 7min) + "</channel></rss>";
        http.server = [feed, others = broker.server()](const auto& exchange) {
            exchange->request.url.ends_with("calendar.rss") ? exchange->answer(200, feed) : others(exchange);
        };
        open("LbEventsCalendar"_text);
    }
    static LocalNotificationRegistry& registry() { return CalendarReminders::instance().registry(); }
    void tapEach(std::initializer_list<std::string_view> texts) {
        for (const auto text : texts) {
            ASSERT_TRUE(sees(text)) << text << " in " << testing::PrintToString(everything());
            tapAt(visibleText(text));
        }
    }
    bool hasMark() { return dynamic_cast<CalendarItemRenderer&>(*rows().back()).alarmImage().visible(); }
};

TEST_F(CalendarReminder, IsRefusedForThePastAndOtherwiseMarkedAndShownInTime) {
    tapEach({"Prices", "BtnSetReminder"_text});
    EXPECT_TRUE(sees("MsgReminderEventPassed"_text));
    tapEach({"BtnOk"_text, "BtnBack"_text, "Jobs", "BtnSetReminder"_text, "LbReminder15MinBefore"_text,
             "BtnBack"_text});
    EXPECT_TRUE(sees("MsgReminderPastNow"_text));
    tapEach({"BtnOk"_text, "LbReminder5MinBefore"_text, "BtnBack"_text, "BtnBack"_text});
    EXPECT_TRUE(hasMark());
    const auto text = registry().scheduledNotifications().at(0).text;
    EXPECT_FALSE(sees(text));
    advance(120'000);
    EXPECT_TRUE(sees(text));
    EXPECT_FALSE(hasMark());
}

TEST_F(CalendarReminder, IsFilteredForAndCancelledFromTheSettings) {
    tapEach({"Jobs", "BtnSetReminder"_text, "LbReminder5MinBefore"_text, "BtnBack"_text, "BtnBack"_text});
    tapControl("filterButton");
    tapEach({"LbRemindersOnly"_text, "BtnBack"_text});
    EXPECT_THAT(column(CalendarDetails::Description), testing::ElementsAre("Jobs"));

    const auto text = registry().scheduledNotifications().at(0).text;
    TradingApplication::instance().viewFactory().make(Screen::settingsCalendarReminders);
    advance(1000);
    tapEach({text, "BtnBack"_text});
    EXPECT_EQ(registry().scheduledNotifications().size(), 1u);
    EXPECT_FALSE(sees("BtnDelete"_text));
    tapEach({"BtnSelectAll"_text, "BtnDelete"_text});
    EXPECT_TRUE(registry().scheduledNotifications().empty());
    EXPECT_FALSE(sees("BtnDelete"_text));
}

TEST_F(CalendarReminder, IsListedWithItsWholeTitle) {
    const auto time = registry().now() + 1h;
    registry().schedule({"id", time, time, "08:30 German Consumer Price Index - EU Harmonised (YoY)"});
    TradingApplication::instance().viewFactory().make(Screen::settingsCalendarReminders);
    advance(1000);
    EXPECT_THAT(cutTexts(), testing::IsEmpty());
}

}  // namespace

}  // namespace mobile
