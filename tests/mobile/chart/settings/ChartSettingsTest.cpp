// The chart's three settings pages, by taps, and the effect of each option on the chart.
#include "chart/labels/LabelFormatter.h"
#include "config/options/OptionDescriptor.h"
#include "mobile/ChartPageOnPhone.h"
#include "prices/collection/CollectionManager.h"
#include "ui/controls/pickers/ColorButton.h"

namespace mobile {
namespace {

// Changes options by taps and then looks for the effect, either in the stored option or in the
// chart itself. For colours the chart's drawing commands are searched, so a test passes only if
// the option reaches what is painted.
class ChartSettings : public ChartPageOnPhone {
protected:
    ChartSettings() {
        // The answer must be in place before begin() starts the client. The test of the switches
        // expects the share button to be there at first.
        tools.answers = {{"canShareData", true}};
        begin();
    }

    void tapOption(std::string_view name) {
        // The option may lie outside the visible part of the page, so it is brought into view
        // before the tap.
        scrollTo(control(name));
        tapControl(name);
    }
    // Returns the colour as it is written in a drawing.
    std::string pickColour(std::string_view option, std::size_t swatch) {
        tapOption(option);
        std::vector<ui::ColorButton*> swatches;
        // The palette was opened by the tap just made, so it is the last of the popups.
        collect(*phone->popups().popups().back(), swatches);
        std::ostringstream hex;
        // Filled up to six digits: the colour 0x00ff00 would otherwise be written as ff00 and
        // never match a command. The text is made before the tap, which may close the palette and
        // its buttons.
        hex << std::hex << std::setw(6) << std::setfill('0') << swatches.at(swatch)->color();
        tap(*swatches.at(swatch));
        return hex.str();
    }
    bool usesColour(const std::string& hex) const {
        return std::ranges::any_of(drawing(shownChart()), [&hex](const std::string& command) {
            // Only the start of a command is compared, so anything that follows the colour does
            // not matter.
            return command.starts_with("fill " + hex) || command.starts_with("stroke " + hex);
        });
    }
    // Positions on both sides, one of them closed, and orders of every kind close to the market.
    void tradeEverything() {
        using Kind = broker::Order::Kind;
        const auto account = session().dataModel().accounts()->getRow(0)->getString("accountId");
        const double bid = broker.market().quote(1).bid;
        const auto open = [&](bool buy, int amount) { return *broker.book().openTrade(account, 1, buy, amount); };
        // The whole amount of 1000 is closed again, which leaves a closed position for the page
        // that lists those.
        ASSERT_TRUE(broker.book().closeTrade(open(true, 1000), 1000));
        open(false, 1000);
        advance(1000);
        const auto trade = open(true, 2000);  // the first in the list
        // Stop and limit sit on either side of the price: with a bid of 1.2000 they are at 1.1998
        // and 1.2003. Being so close, their lines fall within the range the chart shows.
        ASSERT_TRUE(broker.waiting().protect(trade, Kind::stop, {bid - 0.0002}));
        ASSERT_TRUE(broker.waiting().protect(trade, Kind::limit, {bid + 0.0003}));
        // One order object is entered three times, changed in between: first plain, then as a net
        // order at the same rate, then as a net stop. With a bid of 1.2000 the rates are 1.2002,
        // 1.2002 and 1.1997. The net mark stays set for the third.
        broker::Order order{.accountId = account, .offerId = 1, .buy = false, .amount = 1000, .rate = bid + 0.0002};
        ASSERT_TRUE(broker.waiting().enter(order));
        order.net = true;
        ASSERT_TRUE(broker.waiting().enter(order));
        order.rate = bid - 0.0003;
        order.kind = Kind::stop;
        ASSERT_TRUE(broker.waiting().enter(order));
        advance(3200);
    }

    void leaveSettings() {
        goBack();
        goBack();
    }
};

TEST_F(ChartSettings, BetweenTwoAndSixPeriodsAreKeptInTheOrderOfTheBar) {
    openSettings("LbChartPeriods"_text);
    choose("LbPeriodWeek1"_text);
    EXPECT_TRUE(sees("You can choose up to 6 periods."));
    tapText("BtnOk"_text);
    // Six periods are chosen at first. The taps on m1, m5, m15 and H1 remove them, which leaves H4
    // and D1; the tap on H4 is then refused, since two must remain. m30 comes last but is stored
    // first, because the order is that of the bar and not of the taps.
    for (const auto& period : {"LbPeriodMin1"_text, "LbPeriodMin5"_text, "LbPeriodMin15"_text, "LbPeriodHour1"_text,
                               "LbPeriodHour4"_text, "LbPeriodMin30"_text})
        choose(period);
    EXPECT_EQ(Options::getString(OptionId::ChartPeriods), "m30,H4,D1");
    restartAndLogIn();
    openRow();
    EXPECT_TRUE(sees("BtnPeriodMin30"_text) && !sees("BtnPeriodMin5"_text));
}

TEST_F(ChartSettings, UpToSevenShortcutsShowWhenTheChartReturns) {
    openRow();
    chooseInMenu("LbChartShortcuts"_text);
    for (const auto& row : {"LbChartType"_text, "LbChartTypeCandle"_text, "LbChartTypeBar"_text, "LbRulerTool"_text,
                            "LbChartEllipse"_text})
        choose(row);
    EXPECT_TRUE(sees("You can choose up to 7 shortcuts."));
    tapText("BtnOk"_text);
    EXPECT_THAT(Options::getString(OptionId::ChartShortcuts), testing::Not(testing::HasSubstr("ellipse")));
    // Seven were chosen when the ellipse was refused. This tap takes the crosshair out again, so
    // six remain, and the states below have one digit for each.
    choose("LbCrosshair"_text);
    leaveSettings();
    EXPECT_EQ(shortcutStates(), "100000");
}

TEST_F(ChartSettings, TooManyStoredShortcutsCanBeReduced) {
    Options::setValue(OptionId::ChartShortcuts, "viewBar,ruler,line,vline,hline,arrow,ellipse,rectangle,crosshair");
    openSettings("LbChartShortcuts"_text);
    choose("LbChartTypeBar"_text);
    EXPECT_FALSE(sees("BtnOk"_text));
    // Nine names were stored and one was removed, so eight remain with seven commas between them.
    // That is still above the limit, yet removing must work without the warning.
    EXPECT_EQ(std::ranges::count(Options::getString(OptionId::ChartShortcuts), ','), 7);
}

TEST_F(ChartSettings, EachPickedColourIsUsed) {
    // Pairs the way to a chart with the options whose colours must be seen there, as each kind of
    // line shows only on the chart of its own page.
    struct Use {
        std::function<void()> show;
        std::vector<std::string_view> options;
    };
    // The inner function keeps its own copy of the tab name, as it is called long after this one
    // has returned.
    const auto page = [this](std::string tab) { return [this, tab] { openRow(tab); }; };
    const Use uses[] = {
        {page("TabRates"_text), {"chartAscColor", "chartDescColor", "chartPriceLineColor"}},
        {page("TabPositions"_text), {"chartOpenLineColor", "chartStopLineColor", "chartLimitLineColor"}},
        {page("TabOrders"_text), {"chartEntryLineColor"}},
        {page("TabSummary"_text),
         {"chartNetLongLineColor", "chartNetShortLineColor", "chartNetStopLineColor", "chartNetLimitLineColor"}},
        {page("TabClosedPositions"_text), {"chartCloseLineColor"}},
        {[this] {
             // These colours need more than an open chart: the type is changed and the first
             // shortcut tapped before the look.
             openRow("TabSummary"_text);
             chooseInMenu("LbChartTypeOHLC"_text);
             tapShortcut(0);
         },
         {"chartLinesCloseColor", "chartCrosshairColor", "chartCrosshairLineColor"}},
    };
    // The lines must exist before their colours can be found, so the trades come first.
    tradeEverything();
    for (const auto option : {OptionId::ChartNetStopLineColor, OptionId::ChartNetLimitLineColor})
        Options::getOptionDescriptor(option)->setVisible(true);  // as for an account with net orders
    Options::setValue(OptionId::DefaultPeriod, "H1");
    openRow();  // the chart exists before its options change
    goBack();

    openSettings("OLchartView"_text);
    std::map<std::string_view, std::string> picked;
    // There are 15 swatches for the 15 options listed above, one each. With different colours a
    // match cannot come from another option.
    const std::vector<std::size_t> swatches{1, 2,  3,  4,  5,  6,  7, 8,
                                            9, 12, 13, 14, 15, 16, 17};  // not white or grey
    for (const auto& use : uses) {
        // The number of colours picked so far selects the next swatch: chartAscColor gets swatch 1
        // and chartOpenLineColor, the fourth, gets 4. An option added above needs another swatch,
        // or at() throws.
        for (const auto option : use.options)
            picked.emplace(option, pickColour(option, swatches.at(picked.size())));
    }
    leaveSettings();
    for (const auto& use : uses) {
        use.show();
        for (const auto option : use.options) EXPECT_TRUE(usesColour(picked[option])) << option;
        goBack();
    }
}

TEST_F(ChartSettings, EachSwitchAndListHasItsEffect) {
    ASSERT_TRUE(broker.book().openTrade(session().dataModel().accounts()->getRow(0)->getString("accountId"), 1,
                                        true, 1000));
    Options::setValue(OptionId::ShowElementTouchWarning, false);
    // With a single shortcut stored, tapShortcut(0) below is sure to start the horizontal line.
    Options::setValue(OptionId::ChartShortcuts, "hline");
    // Despite its name the point is 200 from the left and three quarters down: at a height of 400
    // it is (200, 300). It is worked out on each call, as the chart may have been opened anew.
    const auto centre = [this] { return shownChart().localToGlobal({200, shownChart().height() * 0.75}); };
    // Goes through the same steps before and after the options change and notes the effects it
    // meets in a fixed order, so two plain lists can be compared.
    const auto observe = [&] {
        Texts seen;
        const auto note = [&seen](const char* what, bool isSo) {
            if (isSo) seen.push_back(what);
        };
        openRow();
        note("price line", usesColour("ffffff"));
        note("position", usesColour("2068b0"));
        note("day first", chart::LabelFormatter::dayMonthFormat() == "DD/MM");
        note("no weekends",
             shownChart().getCollectionManager()->weekendDataMode() == prices::WeekendDataMode::Hide);
        note("share", find<stage::Component>("shareButton"));
        tapShortcut(0);
        press(centre());
        advance(100);
        // Must be looked for between press and release, because the glass belongs to the finger on
        // the chart.
        note("magnifier", find<stage::Component>("magnifyingGlass"));
        release();
        advance(1000);
        tapControl("FXOKButton");  // the properties of the new line
        advance(1000);
        // Taps the place where the line was just drawn; whether its properties open depends on the
        // option.
        tap(centre());
        advance(1000);
        note("properties", !showsChart());
        // An opened properties page needs one more step back, so that both runs end in the same
        // place.
        if (!showsChart()) goBack();
        goBack();
        return seen;
    };
    EXPECT_EQ(observe(), (Texts{"price line", "share", "magnifier", "properties"}));

    openSettings("OLchartView"_text);
    for (const auto* option :
         {"chartShowPriceLine", "chartMagnifyingGlass", "chartPropertiesByTouch", "chartEnableSharing"})
        tapOption(option);
    for (const auto& [option, choice] : {std::pair{"chartDateTagFormat", "Day/month"},
                                         {"chartWeekendData", "Hide"},
                                         {"chartTradingLinesMode", "All"}}) {
        tapOption(option);
        choose(choice);
    }
    leaveSettings();
    // The four switches have taken away all that was seen at first, and the three lists have each
    // added one effect.
    EXPECT_EQ(observe(), (Texts{"position", "day first", "no weekends"}));
}

}  // namespace
}  // namespace mobile
