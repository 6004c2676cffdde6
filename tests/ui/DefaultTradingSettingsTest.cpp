#include "ui/trading/DefaultTradingSettings.h"

#include <gtest/gtest.h>

#include <tuple>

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

TEST(DefaultTradingSettingsTest, ARefusedAmountDoesNotReplaceASmallerOne) {
    DefaultTradingSettings settings;
    const auto send = [&settings](double amount) {
        return settings.rememberOrder("A", 1, [&] { settings.setDefaultAmount("A", 1, amount); });
    };
    const auto remembered = [&settings] { return settings.getDefaultAmount("A", 1); };
    send(20'000)();
    EXPECT_EQ(remembered(), 0) << "the first order";
    for (const auto& [before, refused, expected] : {std::tuple(50, 2, 2), {50, 20'000, 50}}) {
        std::ignore = send(before);
        const auto refuse = send(refused);
        EXPECT_EQ(remembered(), refused);
        refuse();
        EXPECT_EQ(remembered(), expected);
    }

    // Orders may be on their way together, and are answered in any order.
    for (const bool isFirstRefusedFirst : {true, false}) {
        const auto first = send(20'000), last = send(30);
        isFirstRefusedFirst ? first() : last();
        isFirstRefusedFirst ? last() : first();
        EXPECT_EQ(remembered(), 30);
    }
}

}  // namespace ui
