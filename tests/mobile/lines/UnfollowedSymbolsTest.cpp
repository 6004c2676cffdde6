// A position that another device opened, in a symbol that the trader does not follow.
#include <gmock/gmock.h>

#include "broker/Instrument.h"
#include "driver/DirectOrders.h"
#include "mobile/BookChecks.h"
#include "mobile/Families.h"
#include "mobile/TraderOnPhone.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

class UnfollowedSymbol : public TraderOnPhone,
                         public driver::DirectOrders,
                         public testing::WithParamInterface<Family> {
protected:
    static constexpr const char* account = "1000101";

    void buy(std::string_view symbol) {
        ASSERT_TRUE(broker.book().openTrade(account, broker::findInstrument(symbol)->offerId, true, 10'000).ok());
    }
    void moveMarket(std::string_view symbol) {
        const int offerId = broker::findInstrument(symbol)->offerId;
        broker.market().setMoving(false);
        broker.market().setMiddle(offerId, broker.market().quote(offerId).bid * 0.97);
        advance(5000);
    }
    void expectWholeAccount() {
        double profit = 0;
        for (const auto& trade : broker.book().trades())
            profit += static_cast<double>(broker.book().profit(trade)) / 100;
        EXPECT_NEAR(base::lenientNumber(figure("Gross P/L")), profit, 0.02) << testing::PrintToString(everything());
        EXPECT_TRUE(sees("(" + std::to_string(broker.book().trades().size()) + ")"));
        tapText("TabPositions"_text);
        expectPositionsOfBroker(*this);
        tapText("TabSummary"_text);
        EXPECT_EQ(rows().size(), broker.book().trades().size()) << testing::PrintToString(everything());
    }
};

TEST_P(UnfollowedSymbol, IsListedCountedPricedAndClosed) {
    buy("GBP/CHF");
    startWithSession(GetParam().connection);
    advance(5000);
    moveMarket("GBP/CHF");
    expectWholeAccount();

    buy("NZD/CAD");  // converted through USD/CAD
    advance(5000);
    moveMarket("NZD/CAD");
    expectWholeAccount();
    for (const auto* symbol : {"GBP/CHF", "NZD/CAD"}) {
        tapText("TabPositions"_text);
        tapText(symbol);
        advance(2000);
        EXPECT_FALSE(sees("MsgNoChart"_text));
        tapControl("closeCmd");
        tapControl("FXOKButton");
        advance(5000);
    }
    EXPECT_TRUE(broker.book().trades().empty()) << testing::PrintToString(everything());
}

// Vorn's server follows all symbols for everybody.
TEST_P(UnfollowedSymbol, StaysListedButDimmedAndCanBeClosedIfTheServerRefusesItsPrices) {
    if (GetParam().connection == vornFamily.connection) return;
    broker.users().find("trader")->mayChangeSubscriptions = false;
    buy("GBP/CHF");
    startWithSession(GetParam().connection);
    session().sendCommand(marketBuy());
    advance(5000);
    tapText("TabPositions"_text);
    ASSERT_EQ(rows().size(), 2u) << testing::PrintToString(everything());
    for (const auto* row : rows()) {
        const bool isRefused = textOf(*row, TradeDetails::Symbol) == "GBP/CHF";
        EXPECT_EQ(row->getLabel(TradeDetails::GrossPL)->alpha() < 1, isRefused);
    }
    tapText("GBP/CHF");
    advance(2000);
    tapControl("closeCmd");
    advance(1000);
    tapControl("FXOKButton");
    advance(5000);
    ASSERT_EQ(broker.book().trades().size(), 1u) << testing::PrintToString(everything());
    EXPECT_EQ(broker.book().trades().front().offerId, broker::findInstrument("EUR/USD")->offerId);
}

INSTANTIATE_TEST_SUITE_P(, UnfollowedSymbol, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
