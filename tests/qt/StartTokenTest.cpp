#include "qt/StartToken.h"

#include <gtest/gtest.h>

#include <QWidget>

namespace qt {
namespace {

// Another program would use it a second time, and its window would stay behind.
TEST(StartTokenTest, IsTheDesktopsAndNotHandedToProgramsThatTheClientStarts) {
    struct Case {
        const char *x11, *wayland, *token;
    };
    for (const auto& each : {Case{"", "", ""}, {"old_TIME1", "", "old_TIME1"}, {"old_TIME1", "new", "new"}}) {
        SCOPED_TRACE(each.token);
        qputenv("DESKTOP_STARTUP_ID", each.x11);
        qputenv("XDG_ACTIVATION_TOKEN", each.wayland);
        const auto token = startToken();
        EXPECT_EQ(token, each.token);
        QWidget window;
        showInFront(window, token);
        EXPECT_TRUE(window.isVisible());
        EXPECT_EQ(startToken(), "");
        window.showMinimized();
        showInFront(window, "second");
        EXPECT_FALSE(window.isMinimized());
        EXPECT_EQ(startToken(), "");
    }
}

}  // namespace
}  // namespace qt
