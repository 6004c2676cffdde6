// While the price server is silent, whatever follows the prices is dimmed, and nothing else.
#include <gmock/gmock.h>

#include "chart/axis/VScrollableRule.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "driver/DirectOrders.h"
#include "mobile/Families.h"
#include "mobile/SilentNetwork.h"
#include "mobile/accounts/AccountBarRenderer.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "net/session/ITradingSession.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

// Checks which figures lose brightness when the price line is cut and which stay as they are.
// cutOff brings a phone into that state, and expectDim judges labels by the brightness that
// results from all their parents. The first test goes through the account bar and the tables,
// restores the network and looks again; the second looks at the price tag of the chart and closes
// the position while prices are still missing. Both rely on cutOff leaving exactly one open
// position.
class OldFigures : public testing::TestWithParam<Family>, public driver::DirectOrders {
protected:
    // Logged in, with one open and one closed position, and with prices from half a minute ago.
    void cutOff(ClientOnPhone& phone) {
        // Built here because the phone it works on exists only in the test body.
        network.emplace(phone);
        phone.startWithSession(GetParam().connection);
        for (int i = 0; i < 2; ++i) session().sendCommand(marketBuy());
        // Both orders must be in the book before trades()[0] is read.
        phone.advance(1000);
        ASSERT_TRUE(phone.broker.book().closeTrade(phone.broker.book().trades()[0].id, 1000).ok());
        phone.advance(5000);
        network->cutAndRefuse(SilentNetwork::prices);
        phone.advance(30'000);
    }
    // An object's own alpha says nothing about a dimmed parent, so the factors are multiplied up
    // to the root: 0.5 inside a parent of 0.8 gives 0.4.
    static double brightness(const stage::DisplayObject& object) {
        return object.alpha() * (object.parent() ? brightness(*object.parent()) : 1);
    }
    // The tint may sit on some part of the object, so one tinted descendant is enough.
    static bool isTinted(const stage::DisplayObject& object) {
        return object.tint() ||
               std::ranges::any_of(object.children(), [](auto& child) { return isTinted(*child); });
    }
    static void expectDim(const ClientOnPhone::Row& row, std::vector<int> dim, std::vector<int> bright) {
        for (const int id : dim)
            EXPECT_LT(brightness(*row.getLabel(id)), 1) << id << " " << row.getLabel(id)->text();
        // An exact comparison works here, as a product of ones is exactly 1.
        for (const int id : bright)
            EXPECT_EQ(brightness(*row.getLabel(id)), 1) << id << " " << row.getLabel(id)->text();
    }

    std::optional<SilentNetwork> network;
};

TEST_P(OldFigures, AreDimmedInEveryTableAndInTheAccountBar) {
    ClientOnPhone phone;
    cutOff(phone);
    const auto expectBar = [&](bool isOld) {
        std::vector<AccountBarRenderer*> bars;
        ClientOnPhone::collect(*phone, bars);
        ASSERT_EQ(bars.size(), 1u);
        const std::vector live{AccountDetails::Equity, AccountDetails::GrossPL, AccountDetails::UsableMargin};
        std::vector sure{AccountDetails::Balance, AccountDetails::UsedMargin};
        // With live prices nothing may stay dim, so the three live figures join the two sure ones
        // and the dim list is empty.
        if (!isOld) sure.insert(sure.end(), live.begin(), live.end());
        expectDim(*bars.front(), isOld ? live : std::vector<int>(), sure);
    };
    expectBar(true);
    EXPECT_LT(brightness(phone.visibleText("(" + phone.figure("Gross P/L") + ")")), 1) << "on the Summary tab";

    phone.tapText("TabPositions"_text);
    expectDim(*phone.rows().at(0), {TradeDetails::GrossPL, TradeDetails::Close},
              {TradeDetails::Symbol, TradeDetails::Amount, TradeDetails::OpenRate});
    phone.tapText("TabSummary"_text);
    expectDim(*phone.rows().at(0), {SummaryDetails::NetPL, SummaryDetails::BuyClose},
              {SummaryDetails::NetAmount, SummaryDetails::BuyAverageOpen});
    phone.showTab("TabClosedPositions"_text);
    phone.tapText("TabClosedPositions"_text);
    // A closed position has its final result, so the GrossPL that is dim among the open ones must
    // be bright here.
    expectDim(*phone.rows().at(0), {}, {TradeDetails::GrossPL, TradeDetails::CloseInfoShort});

    network->restore();
    phone.advance(20'000);
    expectBar(false);
    phone.tapText("TabPositions"_text);
    expectDim(*phone.rows().at(0), {}, {TradeDetails::GrossPL, TradeDetails::Close});
}

TEST_P(OldFigures, DimThePriceLineOfTheChartAndStillAllowTrading) {
    ClientOnPhone phone;
    cutOff(phone);
    phone.tapText("TabPositions"_text);
    phone.tapText("EUR/USD");
    phone.advance(3000);
    EXPECT_TRUE(isTinted(*driver::DirectChart::find(*phone)->control().getPriceArea()->getVRule())) << "the tag";
    // Only the price line is cut, so the order to close can still reach the broker.
    phone.tapControl("closeCmd");
    phone.tapControl("FXOKButton");
    phone.advance(3000);
    EXPECT_TRUE(phone.broker.book().trades().empty()) << testing::PrintToString(phone.everything());
}

INSTANTIATE_TEST_SUITE_P(, OldFigures, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
