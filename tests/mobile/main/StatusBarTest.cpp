#include "mobile/TradingOnTablet.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/StatusBar.h"

namespace mobile {

namespace {

class AppStatusBar : public TradingOnTablet {
protected:
    static ui::StatusBar& bar() { return *TradingApplication::instance().view().statusBar(); }
    static double pagesHeight() { return TradingApplication::instance().view().navigator().height(); }
};

TEST_F(AppStatusBar, ShowsTheSessionAndItsConnection) {
    EXPECT_EQ(visibleTexts(bar()), (Texts{"AWConnected"_text, "trader", "Practice"}));
    EXPECT_EQ(pagesHeight(), 1024 - bar().height());
    const auto connected = bar().panes()[0].icon;

    http.server = [](const auto& exchange) { exchange->fail("No route"); };
    sockets.server = [](const auto& line) { line->close(base::Error{0, "No route"}); };
    broker.dropLines();
    advance(8000);
    EXPECT_EQ(bar().panes()[0].label, "AWReconnecting"_text);
    EXPECT_NE(bar().panes()[0].icon, connected);

    http.server = broker.server();
    sockets.server = broker.sockets();
    advance(8000);
    EXPECT_EQ(bar().panes()[0].label, "AWConnected"_text);
    EXPECT_EQ(bar().panes()[0].icon, connected);

    logOut();
    EXPECT_FALSE(bar().visible());
    EXPECT_EQ(pagesHeight(), 1024);
}

TEST_F(AppStatusBar, LeavesItsRoomToTheKeyboard) {
    (*this)->setKeyboardHeight(300);
    advance(100);
    EXPECT_EQ(pagesHeight(), (*this)->height());
    (*this)->setKeyboardHeight(0);
    advance(100);
    EXPECT_EQ(pagesHeight(), 1024 - bar().height());
}

TEST_F(AppStatusBar, ShowsTheNewestAlert) {
    auto& alerts = TradingApplication::instance().notificationsCenter();
    alerts.clear();
    EXPECT_FALSE(bar().actionsButton()->visible());
    alerts.add("First");
    alerts.add("Second");
    advance(100);
    EXPECT_FALSE(sees("First"));
    tapText("Second");
    EXPECT_TRUE(sees("First"));
}

}  // namespace

}  // namespace mobile
