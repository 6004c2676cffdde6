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

// Orders may be on their way together, and are answered in any order.
TEST(DefaultTradingSettingsTest, NoRefusedChoiceIsOfferedAgain) {
    DefaultTradingSettings settings;
    const auto send = [&settings](double amount, model::ExecutionType type) {
        return settings.rememberOrder({"A", 1, "EUR/USD", "openTrade"}, [&settings, amount, type] {
            settings.setDefaultAmount("A", 1, amount);
            settings.getProfile("openTrade").orderType = type;
        });
    };
    const auto expect = [&settings](double amount, model::ExecutionType type) {
        EXPECT_EQ(settings.getDefaultAmount("A", 1), amount);
        EXPECT_EQ(settings.getProfile("openTrade").orderType, type);
    };
    using enum model::ExecutionType;
    settings.setDefaultAmount("A", 1, 10);
    for (const bool isLastRefused : {true, false}) {
        for (const bool isLastAnsweredFirst : {true, false}) {
            SCOPED_TRACE(testing::Message() << isLastRefused << isLastAnsweredFirst);
            auto first = send(20'000, SWEEP), last = send(30, MARKETRANGE);
            expect(30, MARKETRANGE);
            isLastAnsweredFirst ? last(isLastRefused) : first(true);
            isLastAnsweredFirst ? first(true) : last(isLastRefused);
            isLastRefused ? expect(10, ATBEST) : expect(30, MARKETRANGE);
        }
        settings.getProfile("openTrade").orderType = ATBEST;
    }
    settings.setDefaultAmount("B", 1, 5);
    send(40, ATBEST)(false);
    send(50, ATBEST)(true);
    expect(40, ATBEST);
    EXPECT_EQ(settings.getDefaultAmount("B", 1), 5);
}

}  // namespace ui
