#include "ui/trading/DefaultTradingSettings.h"

#include <gtest/gtest.h>

namespace ui {

TEST(DefaultTradingSettingsTest, ARootAmountHidesTheRememberedOneOfItsAccountOnly) {
    DefaultTradingSettings settings;
    settings.setDefaultRootAmount("A", 1, 50);
    for (const auto* account : {"A", "B"}) settings.setDefaultAmount(account, 1, 10);
    EXPECT_EQ(settings.getDefaultAmount("A", 1), 50);
    EXPECT_EQ(settings.getDefaultAmount("B", 1), 10);
    settings.setDefaultRootAmount("A", 1, 0);
    EXPECT_EQ(settings.getDefaultAmount("A", 1), 10);
    EXPECT_EQ(settings.amounts().size(), 2u);
}

}  // namespace ui
