// The chart's three settings pages, by taps, and the effect of each option on the chart.
#include "mobile/chartMenu/ChartPageOnPhone.h"
#include "ui/controls/pickers/ColorButton.h"

namespace mobile {
namespace {

class ChartSettings : public ChartPageOnPhone {
protected:
    ChartSettings() { begin(); }

    void leaveSettings() {
        goBack();
        goBack();
    }
};

TEST_F(ChartSettings, BetweenTwoAndSixPeriodsAreKeptInTheOrderOfTheBar) {
    openSettings("Chart periods");
    choose("1 week");
    EXPECT_TRUE(sees("You can choose up to 6 periods."));
    tapText("OK");
    for (const auto* period : {"1 minute", "5 minutes", "15 minutes", "1 hour", "4 hours", "30 minutes"})
        choose(period);
    EXPECT_EQ(Options::getString(OptionId::ChartPeriods), "m30,H4,D1");
    restartAndLogIn();
    openRow();
    EXPECT_TRUE(sees("30m") && !sees("5m"));
}

TEST_F(ChartSettings, UpToSevenShortcutsShowWhenTheChartReturns) {
    openRow();
    chooseInMenu("Chart shortcuts");
    for (const auto* row : {"Chart type", "Candles", "Bars", "Ruler", "Ellipse"}) choose(row);
    EXPECT_TRUE(sees("You can choose up to 7 shortcuts."));
    tapText("OK");
    EXPECT_THAT(Options::getString(OptionId::ChartShortcuts), testing::Not(testing::HasSubstr("ellipse")));
    choose("Crosshair");
    leaveSettings();
    EXPECT_EQ(shortcutStates(), "100000");
}

TEST_F(ChartSettings, TooManyStoredShortcutsCanBeReduced) {
    Options::setValue(OptionId::ChartShortcuts, "viewBar,ruler,line,vline,hline,arrow,ellipse,rectangle,crosshair");
    openSettings("Chart shortcuts");
    choose("Bars");
    EXPECT_FALSE(sees("OK"));
    EXPECT_EQ(std::ranges::count(Options::getString(OptionId::ChartShortcuts), ','), 7);
}

}  // namespace
}  // namespace mobile
