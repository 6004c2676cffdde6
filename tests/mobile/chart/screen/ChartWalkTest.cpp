// The way of a trader through the charts, on each protocol family. He only taps, drags and types.
#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "chart/area/ChartLegend.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "driver/DirectChart.h"
#include "mobile/ChartPageOnPhone.h"
#include "mobile/Families.h"
#include "mobile/chart/elements/CrosshairElement.h"
#include "mobile/chart/screen/ChartDrawings.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {
namespace {

// One long walk, run once for each family given at the end. The steps build on each other and
// cannot be reordered freely: lookAround() sets the ask price that carryTemplateToAnotherSymbol()
// expects from the template, and the two drawings must exist before it checks that the other
// symbol has none. dragStop() compares the line on the chart with the order in the broker's book,
// and the restart at the end compares the drawings with those noted earlier.
class ChartWalk : public ChartPageOnPhone, public testing::WithParamInterface<Family> {
protected:
    chart::ChartCanvas& canvas() const { return shownChart().getPriceArea()->getCanvas(); }
    // Takes shares of the canvas, not pixels: on a canvas of 400 by 200, at(0.2, 0.8) is the local
    // point (80, 160). This keeps the gestures independent of the screen size.
    stage::Point at(double x, double y) const {
        return canvas().localToGlobal({x * canvas().width(), y * canvas().height()});
    }
    stage::Point atRate(double rate) const {
        // The converter gives a height within the canvas, so the point must still be made global
        // before a finger can use it.
        return canvas().localToGlobal({canvas().width() / 2, canvas().converter()->toScreenY(rate)});
    }
    void pull(stage::Point from, stage::Point to) {  // the finger stays down
        press(from);
        advance(400);
        for (int i = 1; i <= 8; ++i) {
            // Eight equal steps, the last exactly on the target: from 100 to 180 the finger passes
            // 110, 120 and so on up to 180. The steps make it a drag and not a jump.
            moveTo({from.x + (to.x - from.x) * i / 8, from.y + (to.y - from.y) * i / 8});
            advance(32);
        }
    }
    void lift() {
        release();
        advance(1000);
    }
    void submit() {
        tapControl("FXOKButton");
        // dragStop() reads the broker's book and the stop line right after this, so the wait must
        // also cover the way of an order to the broker and back.
        advance(4000);
    }
    void draw(std::string_view group, std::string_view tool, stage::Point from, stage::Point to) {
        chooseInMenu(group);
        choose(tool);
        pull(from, to);
        lift();
        submit();
    }

    template <class Element>
    Element* element() const {
        for (const auto& each : shownChart().elementsManager().getAllElements()) {
            // Gives the first element of the type, or null if there is none. measure() relies on
            // the null to see that the crosshair has gone.
            if (auto* found = dynamic_cast<Element*>(each.get())) return found;
        }
        return nullptr;
    }
    // With their points and their look.
    Texts drawings() const {
        Texts all;
        for (const auto& each : shownChart().elementsManager().getAllElements()) {
            // The chart also holds elements such as order lines; they are skipped, so that the
            // list can be compared across a restart.
            if (!ChartDrawings::isDrawing(*each)) continue;
            const auto node = base::XmlNode::element("drawing");
            dynamic_cast<chart::ICustomizableChartElement&>(*each).settings()->saveToXml(*node);
            all.push_back(each->getName() + node->toText());
        }
        return all;
    }
    double stopLineRate() const {
        for (const auto& each : shownChart().elementsManager().getAllElements()) {
            const auto* line = dynamic_cast<OrderLineElement*>(each.get());
            // The cast gives null for other elements, so the settings are asked for only on an
            // order line.
            const auto* settings = line ? dynamic_cast<OrderLineSettings*>(line->settings().get()) : nullptr;
            if (settings && settings->lineStyle == "lineStop") return settings->rate;
        }
        // No stop line gives 0, while stopInBook() gives -1 unless there is exactly one order. The
        // two differ on purpose of the comparison: a missing line and a missing order can never
        // pass as equal.
        return 0;
    }
    double stopInBook() {
        const auto& orders = broker.book().orders();
        return orders.size() == 1 ? orders.front().rate : -1;
    }

    bool showsMarketPrice() const {
        return shownChart().elementsManager().hasElement(*shownChart().getPriceArea(),
                                                         chart::ElementType::MARKETPRICE);
    }
    void openChartBeforeLogin() {
        start();
        acceptAgreement();
        chooseConnection(GetParam().connection);
        tapControl("ratesButton");
        tapText("BtnCloseTrade"_text);
        advance(6000);
        tapText("EUR/USD");
        advance(1500);
        EXPECT_GT(shownChart().getHistory()->getLength(), 40);
        EXPECT_FALSE(showsMarketPrice()) << "it has no live quotes";
        // Ends on the way to the login, where logInToFamily() continues by choosing the
        // connection.
        tapControl("loginButton");
    }
    void logInToFamily() {
        chooseConnection(GetParam().connection);
        logIn();
        advance(5000);
        // From here the price changes only when a test step sets it, which dragStop() needs for
        // its calculated rates.
        broker.market().setMoving(false);
    }

    void lookAround() {
        EXPECT_TRUE(showsMarketPrice());
        choose("BtnPeriodHour1"_text);
        chooseInMenu("BtnAsk"_text);
        EXPECT_EQ(shownChart().getHistory()->getGrouping().barSize(), "H1");
        EXPECT_EQ(shownChart().getHistory()->getPriceType(), prices::PriceType::ASK);
        // Counted after the period and the price side were changed, since the history shown is now
        // a different one.
        const int loaded = shownChart().getHistory()->getLength();
        // Dragging to the right asks for older bars. With 300 loaded the loop ends at 400 or more;
        // the limit of 20 drags keeps it from running forever if nothing arrives, and the check
        // below then fails.
        for (int i = 0; i < 20 && shownChart().getHistory()->getLength() < loaded + 100; ++i)
            drag(canvas(), {280, 0});
        advance(2000);
        EXPECT_GE(shownChart().getHistory()->getLength(), loaded + 100);
    }
    void measure() {
        chooseInMenu("LbCrosshair"_text);
        // value() throws if the crosshair has no place yet, so it must have one as soon as it is
        // chosen.
        const auto before = element<CrosshairElement>()->location().value();
        pull(at(0.5, 0.5), at(0.7, 0.7));
        lift();
        EXPECT_GT(element<CrosshairElement>()->location()->x, before.x);
        EXPECT_LT(element<CrosshairElement>()->location()->y, before.y);

        chooseInMenu("LbRulerTool"_text);
        EXPECT_FALSE(element<CrosshairElement>());
        pull(at(0.2, 0.8), at(0.7, 0.4));
        // Checked before lift(), while the finger is still measuring.
        EXPECT_TRUE(shownChart().getPriceArea()->topLeftToolDisplay());
        lift();
    }
    void carryTemplateToAnotherSymbol() {
        chooseInMenu("LbChartTypeBar"_text);
        chooseInMenu("LbSaveChartTemplate"_text);
        enter("nameEdit", "mine");
        tapControl("saveButton");
        advance(1000);
        // The chart goes back to candles after the template was saved with bars. Without this,
        // bars on the other symbol could simply be the last type used and would prove nothing
        // about the template.
        chooseInMenu("LbChartTypeCandle"_text);
        goBack();
        openRow("TabRates"_text, "GBP/USD");
        chooseInMenu("LbLoadChartTemplate"_text);
        choose("mine");
        EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
        EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
        EXPECT_EQ(drawings(), Texts{}) << "drawings stay with their symbol";
        goBack();
    }
    void dragStop() {
        ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000).ok());
        advance(5000);
        openRow("TabPositions"_text);
        const double bid = broker.market().quote(1).bid;
        tapText("BtnNewTradeStop"_text);
        // The stop of a bought position lies below the bid: with a bid of 1.20000 the text typed
        // is 1.19850, and the drag below moves the line to about 1.19600.
        typeNumber("rateEdit", base::toFixed(bid - 0.0015, 5));
        submit();
        ASSERT_EQ(stopLineRate(), stopInBook());

        pull(atRate(stopLineRate()), atRate(bid - 0.0040));
        // pull() has left the finger down, so this price arrives in the middle of the drag. The
        // line must stay with the finger.
        broker.market().setMiddle(1, bid + 0.0001);  // a price comes while the finger is down
        advance(3500);
        lift();
        const double shown = control<ui::FXNumberEditBox>("rateEdit").value();
        // A finger hits a point on the screen and not an exact rate, hence the tolerance. The
        // order is then held to the rate shown in the dialog, to five decimals.
        EXPECT_NEAR(shown, bid - 0.0040, 0.0004);
        submit();
        EXPECT_EQ(base::toFixed(stopInBook(), 5), base::toFixed(shown, 5));
        EXPECT_EQ(stopLineRate(), stopInBook());
    }
};

TEST_P(ChartWalk, FromThePublicRatesToADraggedStopAndARestart) {
    openChartBeforeLogin();
    logInToFamily();
    openRow();
    lookAround();
    measure();
    draw("Lines", "Trend line", at(0.2, 0.8), at(0.6, 0.5));
    draw("Fibonacci", "Retracement", at(0.4, 0.9), at(0.8, 0.4));
    const auto drawn = drawings();
    ASSERT_EQ(drawn.size(), 2u);
    carryTemplateToAnotherSymbol();
    dragStop();

    // Only what was stored can survive this, so the equal list at the end covers names, points and
    // look of both drawings.
    restart();
    start();
    logInToFamily();
    openRow();
    EXPECT_EQ(drawings(), drawn);
}
INSTANTIATE_TEST_SUITE_P(Families, ChartWalk, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
