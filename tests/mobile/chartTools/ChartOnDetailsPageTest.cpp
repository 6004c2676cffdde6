// The chart menu and the trading lines on a details page, by taps.
#include "chart/area/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/chart/trading/OrderLineElement.h"

namespace mobile {
namespace {

class ChartOnDetailsPage : public TradingOnPhone {
protected:
    chart::ChartControl& shownChart() const {
        std::vector<chart::ChartControl*> found;
        collect(*phone, found);
        return *found.at(0);
    }
    void openSymbol() {
        tapText("EUR/USD");
        phone.advance(1500);
    }
    void chooseInMenu(std::string_view text) {
        tapControl("customizeButton");
        tapText(text);
        phone.advance(1500);
    }
};

TEST_F(ChartOnDetailsPage, EachChoiceOfTheMenuClosesItAndReachesTheChart) {
    openSymbol();
    chooseInMenu("Bars");
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
    chooseInMenu("Ask");
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
    chooseInMenu("Ruler");
    EXPECT_EQ(shownChart().getState(), chart::ChartState::RULER);

    const double height = shownChart().height();
    chooseInMenu("Maximize");
    EXPECT_GT(shownChart().height(), height);
    EXPECT_EQ(shownChart().getState(), chart::ChartState::RULER);
    chooseInMenu("Minimize");
    EXPECT_EQ(shownChart().height(), height);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);

    tapControl("customizeButton");
    tapControl("autoScaleCheck");
    phone.back();
    phone.advance(1500);
    EXPECT_FALSE(shownChart().isAutoScaleVertically());
    EXPECT_EQ(shownChart().getState(), chart::ChartState::RULER);
}

TEST_F(ChartOnDetailsPage, ATemplateIsSavedLoadedAndDeleted) {
    openSymbol();
    chooseInMenu("Bars");
    chooseInMenu("Ask");
    chooseInMenu("Save template");
    enter("nameEdit", "__mine");
    tapControl("saveButton");
    EXPECT_TRUE(sees("A template cannot have this name. Choose another one."));
    tapText("OK");
    enter("nameEdit", "../mine");
    tapControl("saveButton");
    phone.advance(1500);
    EXPECT_EQ(files.list(base::Folder::storage, "chartTemplates"), Texts{"mine.veskchart"});

    chooseInMenu("Candles");
    chooseInMenu("Bid");
    chooseInMenu("Load template");
    tapText("mine");
    phone.advance(1500);
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);

    chooseInMenu("Load template");
    phone.tap(stage::Point{40, findText("mine")->localToGlobal({0, 10}).y});  // the check mark
    phone.advance(500);
    tapControl("deleteButton");
    EXPECT_EQ(files.list(base::Folder::storage, "chartTemplates"), Texts{});
}

TEST_F(ChartOnDetailsPage, ShowsTheLineOfItsPositionOnceAlsoAfterTheMenu) {
    const auto orderLines = [this] {
        auto& chart = shownChart();
        return std::ranges::count_if(chart.elementsManager().getElements(*chart.getPriceArea()),
                                     [](const auto& each) { return each->type() == OrderLineElement::TYPE; });
    };
    buy();
    tapText("Positions");
    openSymbol();
    EXPECT_EQ(orderLines(), 1);
    chooseInMenu("Line");
    EXPECT_EQ(orderLines(), 1);

    phone.back();
    phone.advance(1500);
    tapText("Rates");
    openSymbol();
    EXPECT_EQ(orderLines(), 0);
}

}  // namespace
}  // namespace mobile
