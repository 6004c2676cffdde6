// The other popups and callouts of the tablet.
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/DialogsOnTablet.h"
#include "mobile/feeds/sources/Feeds.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "ui/controls/FXCheckBox.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

class TabletPopups : public DialogsOnTablet {
protected:
    static LocalNotificationRegistry& reminders() { return CalendarReminders::instance().registry(); }

    // The calendar has "Jobs" in seven minutes, and "Prices" a minute ago.
    void openCalendar() {
        const auto event = [](const std::string& title, base::CivilTime time) {
            return "<item><description><![CDATA[<title>" + title + "</title><datetime>" +
                   base::Convertor::toDateTimeString(time) + "</datetime>]]></description></item>";
        };
        const auto now = reminders().now();
        const auto feed =
            "<rss><channel>" + event("Prices", now - 1min) + event("Jobs", now + 7min) + "</channel></rss>";
        http.server = [feed, others = broker.server()](const auto& exchange) {
            exchange->request.url.ends_with("calendar.rss") ? exchange->answer(200, feed) : others(exchange);
        };
        Feeds::instance().calendarTransport()->load(Feeds::instance().config().calendarURL);
        advance(1000);
        tapText("News");
        tapControl("feedCombo");
        tapText("Calendar");
        advance(1000);
    }
    void openAlerts() {
        const auto alerts = TradingApplication::instance().notificationsCenter().notifications();
        tapText(alerts->items().front()->get("text").toText());
    }
    void tapEach(std::initializer_list<std::string_view> texts) {
        for (const auto text : texts) {
            ASSERT_TRUE(sees(text)) << text << " in " << screen();
            tapAt(*findText(text));
        }
    }
};

TEST_F(TabletPopups, TheCalendarFilterIsStoredHoweverItsCalloutCloses) {
    const auto stored = [] { return config::Options::getString(config::OptionId::NewsCalendarFilter); };
    openCalendar();
    tapControl("filterButton");
    expectPopupsOnScreen();
    tapEach({"Low", "Only with a reminder"});
    turn();
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(stored(), "0,;;true");
    EXPECT_FALSE(sees("Jobs"));

    tapControl("filterButton");
    tapEach({"Low", "Only with a reminder"});
    tapControl("filterButton");
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_TRUE(sees("Jobs"));
}

TEST_F(TabletPopups, ClosingTheEventPopupAppliesTheReminderOrIsRefused) {
    openCalendar();
    tapEach({"Prices", "Remind me"});
    EXPECT_TRUE(sees("This event is already over."));
    tapEach({"OK", "Close", "Jobs", "Remind me"});
    EXPECT_FALSE(sees("Remind me"));
    back();
    advance(1000);
    tapEach({"Remind me", "15 minutes before", "Close"});
    EXPECT_TRUE(sees("The time of this reminder has already passed."));
    tapEach({"OK", "5 minutes before", "Close"});
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(reminders().scheduledNotifications().size(), 1u);
}

TEST_F(TabletPopups, TheBackKeyClosesTheReminderPageAndThenTheEventPopup) {
    openCalendar();
    tapEach({"Jobs", "Remind me"});
    for (const auto popupsLeft : {1u, 0u}) {
        back();
        advance(1000);
        EXPECT_EQ(popupCount(), popupsLeft);
    }
    EXPECT_TRUE(sees("Jobs"));
}

TEST_F(TabletPopups, TheAlertsAreKeptByCloseAndRemovedByClearAll) {
    const auto alerts = TradingApplication::instance().notificationsCenter().notifications();
    for (int i = 0; i < 10; ++i) hold(1000);
    const auto count = alerts->length();
    ASSERT_GE(count, 10u);
    openAlerts();
    expectPopupsOnScreen();
    tapControl("FXCancelButton");
    EXPECT_EQ(alerts->length(), count);
    openAlerts();
    tapText("Clear all");
    EXPECT_EQ(alerts->length(), 0u);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(TabletPopups, AReportOpensInAWebPageThatLeadsBackToItsForm) {
    openMenuEntry("Reports");
    check("checkNow");
    tapText("Show report");
    advance(2000);
    EXPECT_EQ(popupCount(), 0u) << screen();
    EXPECT_EQ(webViews.pages.size(), 1u);
    back();
    advance(1000);
    ASSERT_EQ(popupCount(), 1u) << screen();
    EXPECT_TRUE(control<ui::FXCheckBox>("checkNow").checked());
}

TEST_F(TabletPopups, AComboListAndTheEventPopupStayOnTheScreenAfterATurn) {
    command("Rates", "entryCmd");
    tapControl("timeInForceCombo");
    turn();
    expectPopupsOnScreen();
    TradingApplication::instance().activateMainView();
    turn();
    ASSERT_EQ(popupCount(), 0u);
    openCalendar();
    tapEach({"Jobs"});
    turn();
    expectPopupsOnScreen();
    tapText("Close");
}

TEST_F(TabletPopups, LogoutClosesEveryPopupAndCallout) {
    const auto overOrder = [this](const char* id) {
        return [this, id] { command("Rates", "entryCmd"), tapControl(id); };
    };
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"number pad", overOrder("rateEdit")},
        {"combo list", overOrder("timeInForceCombo")},
        {"date callout", [this] { openMenuEntry("Reports"), tapControl("fromDatePicker"); }},
        {"filter callout", [this] { openCalendar(), tapControl("filterButton"); }},
        {"reminder", [this] { openCalendar(), tapEach({"Jobs", "Remind me"}); }},
        {"alerts", [this] { hold(1000), openAlerts(); }},
    };
    for (const auto& [name, open] : cases) {
        SCOPED_TRACE(name);
        open();
        EXPECT_GT(popupCount(), 0u);
        expectPopupsOnScreen();
        TradingApplication::instance().logout();
        advance(2000);
        ASSERT_EQ(popupCount(), 0u) << screen();
        logIn();
        advance(5000);
    }
}

TEST(TabletLogin, ADemoIsOpenedAndAPinIsAskedFor) {
    ClientOnTablet tablet(320);
    tablet.start();
    tablet.acceptAgreement();
    tablet.tapControl("buttonSignUp");
    tablet.enter("editFirstName", "Ann");
    tablet.enter("editFamilyName", "Lee");
    tablet.enter("editEmail", "ann@example.org");
    tablet.tapControl("countryCombo");
    tablet.tapText("United Kingdom");
    tablet.advance(500);
    tablet.tapControl("buttonSubmit");
    tablet.advance(2000);
    tablet.tapControl("buttonLogin");
    tablet.advance(5000);
    ASSERT_TRUE(tablet.sees("EUR/USD"));

    tablet.logOut();
    tablet.logIn("several");
    tablet.advance(2000);
    tablet.tapAt(*tablet.findText("With PIN"));
    tablet.tapText("OK");
    tablet.enter("pinEdit", "1234");
    tablet.tapText("OK");
    tablet.advance(5000);
    EXPECT_TRUE(tablet.sees("EUR/USD"));
}

}  // namespace
}  // namespace mobile
