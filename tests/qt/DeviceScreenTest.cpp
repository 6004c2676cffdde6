#include "qt/DeviceScreen.h"

#include <gtest/gtest.h>

namespace {

// Between full and half size nothing could be read.
TEST(DeviceScreenTest, ATabletsWindowBecomesLowerBeforeItBecomesSmaller) {
    struct Case {
        const char* monitor;
        double room, scale, height;
    };
    constexpr Case cases[] = {{"1920x1080", 988, 1, 768},
                              {"1366x768", 691, 1, 691},
                              {"1920x1080 at a scale of 1.5", 646, 1, 646},
                              {"800x600", 532, 0.5, 384}};
    for (const auto& each : cases) {
        const auto& screen = qt::DeviceScreen::largestWithin(each.room, base::LayoutKind::tablet);
        const auto window = screen.windowWithin(each.room);
        EXPECT_EQ(window.scale, each.scale) << each.monitor;
        EXPECT_EQ(window.height, each.height) << each.monitor;
        EXPECT_EQ(window.width, 1024 * each.scale) << each.monitor;
    }
}

}  // namespace
