// An account that keeps positions of both sides until the end of the day.
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/SharedAccount.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;

class DayNetting : public testing::TestWithParam<Family>, public SharedAccount {
public:
    DayNetting() : SharedAccount(GetParam()) {
        begin("several");
        tapAt(visibleText("Practice"));
        tapText("BtnOk"_text);
        advance(5000);
        // Has to follow the login, which offers several accounts. The tests then trade on the one
        // chosen here.
        TradingApplication::instance().viewConfig().setSelectedAccountId("1000303");
    }
};

TEST_P(DayNetting, ShowsBothSidesInLinesOfTheirOwn) {
    // Opens a buy and a sell of the same size in the same symbol, which must not cancel each other
    // out.
    for (const bool buy : {true, false}) ASSERT_TRUE(broker.book().openTrade(accountId(), eurUsd, buy, 5000).ok());
    openRow("TabSummary"_text);
    EXPECT_THAT(overlappingTexts(), testing::IsEmpty());
    tapControl("closeAllCmd");
    advance(1000);
    EXPECT_THAT(overlappingTexts(), testing::IsEmpty());
}

TEST_P(DayNetting, DoesNotTakeAClosingForARefusedOrder) {
    position(1000);
    open("TabRates"_text, "marketSellCmd");
    // The refusal comes after three seconds. The trade is closed in the book after two, while the
    // sell order is still waiting, so the client sees a closing that its order did not cause and
    // must still report the refusal.
    broker.dealer().intervene({Answer::Kind::reject, std::chrono::milliseconds(3000)});
    tap(control<ui::FXButton>("FXOKButton"));
    advance(2000);
    ASSERT_TRUE(broker.book().closeTrade(trade().id, 1000).ok());
    EXPECT_THAT(messagesDuring(10'000), testing::HasSubstr("probably refused"));
}

INSTANTIATE_TEST_SUITE_P(Layouts, DayNetting, testing::Values(quilFamily, Family{"Practice", 0, true}));

}  // namespace
}  // namespace mobile
