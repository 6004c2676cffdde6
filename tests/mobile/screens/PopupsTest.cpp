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
        // The title and the time are not elements of the item itself but markup inside the CDATA
        // of its description.
        const auto event = [](const std::string& title, base::CivilTime time) {
            return "<item><description><![CDATA[<title>" + title + "</title><datetime>" +
                   base::Convertor::toDateTimeString(time) + "</datetime>]]></description></item>";
        };
        // The times are taken from the clock that the reminders use, so "passed" and "ahead" hold
        // for them too.
        const auto now = reminders().now();
        const auto feed =
            "<rss><channel>" + event("Prices", now - 1min) + event("Jobs", now + 7min) + "</channel></rss>";
        // Answers the calendar's address alone and passes the rest to the broker. The feed is
        // captured by value because the lambda outlives this method.
        http.server = [feed, others = broker.server()](const auto& exchange) {
            exchange->request.url.ends_with("calendar.rss") ? exchange->answer(200, feed) : others(exchange);
        };
        Feeds::instance().calendarTransport()->load(Feeds::instance().config().calendarURL);
        advance(1000);
        tapText("TabNews"_text);
        tapControl("feedCombo");
        tapText("LbEventsCalendar"_text);
        advance(1000);
    }
    // Finds the alerts by the text of the first one, so the list must not be empty.
    void openAlerts() {
        const auto alerts = TradingApplication::instance().notificationsCenter().notifications();
        tapText(alerts->items().front()->get("text").toText());
    }
    void tapEach(std::initializer_list<std::string_view> texts) {
        for (const auto text : texts) {
            // A failed assertion leaves this helper but not the test that called it. The screen is
            // added to the message to show what was there instead.
            ASSERT_TRUE(sees(text)) << text << " in " << screen();
            tapAt(visibleText(text));
        }
    }
};

TEST_F(TabletPopups, TheCalendarFilterIsStoredHoweverItsCalloutCloses) {
    const auto stored = [] { return config::Options::getString(config::OptionId::NewsCalendarFilter); };
    openCalendar();
    tapControl("filterButton");
    expectPopupsOnScreen();
    // No reminder has been set, so showing events with reminders only hides Jobs. Here the turn of
    // the tablet closes the callout, and the choice must be stored by then.
    tapEach({"LbCalendarLow"_text, "LbRemindersOnly"_text});
    turn();
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(stored(), "0,;;true");
    EXPECT_FALSE(sees("Jobs"));

    tapControl("filterButton");
    // The same two taps undo the filter, and this time the callout is closed with its own button.
    tapEach({"LbCalendarLow"_text, "LbRemindersOnly"_text});
    tapControl("filterButton");
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_TRUE(sees("Jobs"));
}

TEST_F(TabletPopups, ClosingTheEventPopupAppliesTheReminderOrIsRefused) {
    openCalendar();
    // Prices was a minute ago, so a reminder is refused at once. For Jobs the choice of times
    // opens instead, and the back key leads from it to the event.
    tapEach({"Prices", "BtnSetReminder"_text});
    EXPECT_TRUE(sees("MsgReminderEventPassed"_text));
    tapEach({"BtnOk"_text, "BtnCloseWindow"_text, "Jobs", "BtnSetReminder"_text});
    EXPECT_FALSE(sees("BtnSetReminder"_text));
    back();
    advance(1000);
    // Jobs is seven minutes away. Fifteen minutes before it is eight minutes ago, so closing is
    // refused and the popup stays open. Five minutes before it is two minutes from now, so the
    // popup closes and one reminder is scheduled.
    tapEach({"BtnSetReminder"_text, "LbReminder15MinBefore"_text, "BtnCloseWindow"_text});
    EXPECT_TRUE(sees("MsgReminderPastNow"_text));
    tapEach({"BtnOk"_text, "LbReminder5MinBefore"_text, "BtnCloseWindow"_text});
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(reminders().scheduledNotifications().size(), 1u);
}

TEST_F(TabletPopups, TheBackKeyClosesTheReminderPageAndThenTheEventPopup) {
    openCalendar();
    tapEach({"Jobs", "BtnSetReminder"_text});
    // The first press leaves the event popup, the second closes that too, and the calendar below
    // stays where it was.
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
    // Later steps need a filled list: openAlerts() reads its first entry, and an unchanged count
    // would say little about an empty one.
    ASSERT_GE(count, 10u);
    openAlerts();
    expectPopupsOnScreen();
    tapControl("FXCancelButton");
    EXPECT_EQ(alerts->length(), count);
    openAlerts();
    // Clearing also closes the popup, without a further tap.
    tapText("BtnClearAll"_text);
    EXPECT_EQ(alerts->length(), 0u);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(TabletPopups, AReportOpensInAWebPageThatLeadsBackToItsForm) {
    openMenuEntry("TitleReport"_text);
    check("checkNow");
    tapText("BtnRunReport"_text);
    advance(2000);
    // The form's popup is gone while the web page is shown. The back key brings it up again with
    // its box still checked.
    EXPECT_EQ(popupCount(), 0u) << screen();
    EXPECT_EQ(webViews.pages.size(), 1u);
    back();
    advance(1000);
    ASSERT_EQ(popupCount(), 1u) << screen();
    EXPECT_TRUE(control<ui::FXCheckBox>("checkNow").checked());
}

TEST_F(TabletPopups, AComboListAndTheEventPopupStayOnTheScreenAfterATurn) {
    command("TabRates"_text, "entryCmd");
    tapControl("timeInForceCombo");
    turn();
    expectPopupsOnScreen();
    TradingApplication::instance().activateMainView();
    turn();
    // The popup checked next must be the only one, so nothing may be left over from the order.
    ASSERT_EQ(popupCount(), 0u);
    openCalendar();
    tapEach({"Jobs"});
    // Unlike the filter callout, the event popup survives the turn and has to be placed anew.
    turn();
    expectPopupsOnScreen();
    tapText("BtnCloseWindow"_text);
}

TEST_F(TabletPopups, LogoutClosesEveryPopupAndCallout) {
    const auto overOrder = [this](const char* id) {
        // Returns a function that is run later in the loop, so the id is captured by value.
        return [this, id] { command("TabRates"_text, "entryCmd"), tapControl(id); };
    };
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"number pad", overOrder("rateEdit")},
        {"combo list", overOrder("timeInForceCombo")},
        {"date callout", [this] { openMenuEntry("TitleReport"_text), tapControl("fromDatePicker"); }},
        {"filter callout", [this] { openCalendar(), tapControl("filterButton"); }},
        {"reminder", [this] { openCalendar(), tapEach({"Jobs", "BtnSetReminder"_text}); }},
        {"alerts", [this] { hold(1000), openAlerts(); }},
    };
    for (const auto& [name, open] : cases) {
        SCOPED_TRACE(name);
        open();
        // Without an open popup, the count of zero after the logout would prove nothing.
        EXPECT_GT(popupCount(), 0u);
        expectPopupsOnScreen();
        TradingApplication::instance().logout();
        advance(2000);
        // Stops the test here, since a popup left behind would be counted in the cases that
        // follow.
        ASSERT_EQ(popupCount(), 0u) << screen();
        logIn();
        advance(5000);
    }
}

// Creates its own client instead of using the fixture, because it begins at the agreement, before
// any login.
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
    // No name or password is typed here: the login uses what opening the demo left in the form.
    tablet.tapControl("buttonLogin");
    tablet.advance(5000);
    ASSERT_TRUE(tablet.sees("EUR/USD"));

    tablet.logOut();
    tablet.logIn("several");
    tablet.advance(2000);
    // This login leads to a choice of connections first, and the PIN is asked for after one is
    // confirmed.
    tablet.tapAt(tablet.visibleText("With PIN"));
    tablet.tapText("BtnOk"_text);
    tablet.enter("pinEdit", "1234");
    tablet.tapText("BtnOk"_text);
    tablet.advance(5000);
    EXPECT_TRUE(tablet.sees("EUR/USD"));
}

}  // namespace
}  // namespace mobile
