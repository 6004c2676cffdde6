// A question closes with the row or the page that it is about: what it asks has become pointless.
#include "chart/elements/ElementEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/properties/DrawingsTrader.h"
#include "mobile/chart/screen/ChartDrawings.h"
#include "mobile/trading/SecondHand.h"

namespace mobile {
namespace {

// Puts a question or popup on the screen, has the market or the broker remove the order or
// position it belongs to, and expects it to close with the right message. touchDrawing picks the
// first chart element that is a drawing and sends it a click, so a drawing has to be on the chart
// before. The cases share one session and one book, so the loop sets the price before a case and
// clears pages and book after it.
class Questions : public DrawingsTrader<SecondHand> {
public:
    void touchDrawing() {
        const auto all = drawings();  // trading lines, too
        const auto drawing = std::ranges::find_if(all, [](auto& each) { return ChartDrawings::isDrawing(*each); });
        auto& chart = chartPage().control();
        chart.dispatch(chart::ElementEvent(chart::ElementEvent::CLICKED, *drawing));
        advance(1000);
    }
};

TEST_P(Questions, CloseWithWhatTheyAreAbout) {
    begin("trader");
    // The cases start at 1.1, so this fall passes the entry rate of 1.07 and fills the order.
    const auto fillOrder = [this] { market(1.06); };
    const auto closePosition = [this] {
        ASSERT_TRUE(broker.book().closeTrade(std::string(trade().id), trade().amount).ok());
    };
    const auto openPosition = [this](std::string_view command) {
        position();
        openRow("TabPositions"_text);
        if (!command.empty()) tapControl(command);
    };
    constexpr const char* closed = "This position has been closed.";
    const struct {
        const char* name;
        std::function<void()> ask, meanwhile;
        const char* says;
        // Taken from says unless a row gives its own text; an empty text expects no message.
        const char* saysOnTablet = says;
    } cases[] = {
        {"delete an order",
         [this] {
             entry(1.07);
             open("TabOrders"_text, "deleteCmd");
         },
         fillOrder, "This order has been executed."},
        {"leave a page",
         [=, this] {
             // The typed 3K makes this an edited page, so leaving it brings up the question.
             openPosition("closeCmd");
             typeNumber("amountCombo", "3K");
             back();
         },
         closePosition, closed},
        {"leave the popup of a dragged line",
         [=, this] {
             position();
             protect(Order::Kind::stop, 1.09);
             openRow("TabPositions"_text);
             dragLine(1.09, 1.08);
             typeNumber("rateEdit", "1.07");
             back();
         },
         closePosition, closed},
        {"open the properties of a drawing",
         [=, this] {
             openPosition("");
             draw(Tools::horizontalLine);
             config::Options::setValue(config::OptionId::ShowElementTouchWarning, true);
             touchDrawing();
         },
         closePosition, closed, ""},  // beside the list there is nothing to close
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        market(1.1);
        each.ask();
        advance(500);
        // Without a question on the screen, the check for empty popups further down would pass and
        // prove nothing.
        ASSERT_TRUE(sees("BtnNo"_text)) << screen();
        each.meanwhile();
        EXPECT_EQ(messagesDuring(9000), onTablet() ? each.saysOnTablet : each.says);
        EXPECT_TRUE((*this)->popups().popups().empty()) << screen();
        leavePages();
        clearBook();
    }
}

INSTANTIATE_TEST_SUITE_P(Families, Questions, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
