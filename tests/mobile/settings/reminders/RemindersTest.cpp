#include "base/TimeZoneManager.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/settings/reminders/StoredReminders.h"
#include "mobile/shell/IInvokeProcessor.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

class Reminders : public SettingsOnPhone {
protected:
    Reminders() {
        start();
        acceptAgreement();
    }

    static LocalNotificationRegistry& registry() { return CalendarReminders::instance().registry(); }
    static bool remindIn(std::chrono::milliseconds delay, const std::string& text) {
        return registry().schedule({text, registry().now() + delay, registry().now() + delay + 5min, text});
    }
    void wait(std::chrono::milliseconds time) {
        loop.advance(time);
        advance(500);
    }
};

TEST_F(Reminders, TwoOfOneMinuteAreBothShownOnceAlsoAfterARestart) {
    remindIn(5min, "Payrolls");
    remindIn(5min, "Jobless <rate>");
    restart();
    start();
    wait(230s);
    EXPECT_FALSE(sees("Payrolls"));
    wait(60s);
    for (const auto* text : {"Jobless <rate>", "Payrolls"}) {
        EXPECT_TRUE(sees(text));
        tapText("BtnOk"_text);
    }
    wait(2min);
    EXPECT_FALSE(sees("BtnOk"_text));
    EXPECT_THAT(device.notifications, testing::ElementsAre("Payrolls", "Jobless <rate>"));
}

TEST_F(Reminders, OneThatIsDueBeforeTheNextCheckIsNotLost) {
    remindIn(5s, "Payrolls");
    wait(51s);
    EXPECT_TRUE(sees("Payrolls"));
}

TEST_F(Reminders, AreShownWhileTheWindowIsMinimizedUnlessTheDeviceShowsThem) {
    for (const bool deviceSchedules : {false, true}) {
        device.notifications.clear();
        tools.answers["canScheduleLocalNotifications"] = deviceSchedules;
        remindIn(5min, "Payrolls");
        (*this)->activate(false);
        wait(6min);
        EXPECT_EQ(device.notifications.size(), deviceSchedules ? 0u : 1u);
        (*this)->activate(true);
        advance(500);
        if (sees("BtnOk"_text)) tapText("BtnOk"_text);
    }
}

TEST_F(Reminders, TheReconnectingPopupWaitsUntilTheReminderIsClosed) {
    chooseConnection("Practice");
    logIn();
    advance(2000);
    remindIn(5s, "Payrolls");
    wait(51s);
    http.server = [](auto exchange) { exchange->fail("No route"); };
    wait(125s);  // the next ping notices it
    EXPECT_FALSE(sees("AWReconnecting"_text));
    tapText("BtnOk"_text);
    EXPECT_TRUE(sees("AWReconnecting"_text));
}

TEST_F(Reminders, APastTimeIsRefusedAndKeepsTheOldReminder) {
    EXPECT_TRUE(remindIn(1h, "Payrolls"));
    EXPECT_TRUE(remindIn(2h, "Payrolls"));
    EXPECT_FALSE(remindIn(0s, "Payrolls"));
    ASSERT_EQ(registry().scheduledNotifications().size(), 1u);
    EXPECT_EQ(registry().find("Payrolls")->fireDate, registry().now() + 2h);
}

TEST_F(Reminders, ALaunchUrlShowsItsReminder) {
    remindIn(1h, "Payrolls");
    TradingApplication::instance().invokeProcessor().invoke("trading://start?action=notify&notification=Payrolls");
    advance(500);
    EXPECT_TRUE(sees("Payrolls"));
    EXPECT_FALSE(registry().find("Payrolls"));
}

TEST_F(Reminders, AnEventHasOneReminderWhateverItsLeadTime) {
    chooseConnection("Practice");
    logIn();
    advance(2000);
    const ui::DateViewFormatter utc(session().dataModel(), ui::DateViewFormat::UTC);
    const auto event = registry().now().startOfDay() + 24h + 9h + 5min;
    const auto reminder = LocalNotification::forEvent(event, "Core prices", 5min, utc);
    registry().schedule(reminder);
    registry().schedule(reminder.withLeadTime(30min));
    const auto* found = registry().findForEvent(event, "Core prices");
    ASSERT_TRUE(found);
    EXPECT_EQ(found->text, "09:05 Core prices");
    EXPECT_EQ(found->fireDate, event - 30min);
    EXPECT_FALSE(registry().findForEvent(event, "prices"));

    const auto timeValueZero = base::TimeZoneManager::instance().convertUTCToDeviceTime({});
    EXPECT_EQ(LocalNotification::generateId(timeValueZero, "abc"), "243028df73180e18512c728112af84b4");
}

TEST_F(Reminders, TheStoredUTCTimeCountsWhateverZoneWroteIt) {
    const auto read = readReminders(
        R"(<r><notification notificationId="a" date="5" eventDate="5" dateUTC="7000" eventDateUTC="9000"/>
              <notification date="5" eventDate="5"/><notification notificationId="b" date="1e99" eventDate="5"/>
              <notification notificationId="c" date="86400000" eventDate="86400000"/></r>)");
    ASSERT_EQ(read.size(), 2u);
    EXPECT_EQ(read[0].fireDate.milliseconds(), 7000);
    EXPECT_EQ(reminderTimeValue(read[1].fireDate), 86400000);
    EXPECT_TRUE(readReminders("<broken").empty());
}

}  // namespace
}  // namespace mobile
