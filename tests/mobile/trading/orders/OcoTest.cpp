/*
 * Drives the page that sends two linked entry orders for EUR/USD, and compares what it shows with
 * the broker's book. The fixture sets the market to 1.1 and opens the page, so each test begins
 * with both rates on display. A rate typed into one field moves the other so that their sum stays
 * the same, while untouched rates follow the market. Tests of failures queue their faults, or move
 * the market, before they tap Submit, as the broker applies them to what arrives next.
 */
#include <cmath>
#include <string_view>

#include "mobile/trading/close/WholePositions.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {
namespace {

using testing::HasSubstr;

class Oco : public WholePositions {
protected:
    Oco() {
        broker.market().setMiddle(eurUsd, 1.1);
        advance(2000);
        tapText("EUR/USD");
        tapControl("ocoCmd");
    }
    double rate(std::string_view id) const { return control<ui::FXNumberEditBox>(id).value(); }
};

TEST_F(Oco, BothOrdersWaitAndTheFirstToExecuteCancelsTheOther) {
    // If the two rates add up to 2.2, typing 1.095 into the first must put the second at 1.105.
    const double sum = rate("rateEdit1") + rate("rateEdit2");
    typeNumber("rateEdit1", "1.095");
    const double above = rate("rateEdit2");
    EXPECT_NEAR(above, sum - 1.095, 1e-9) << "the rates move together";
    submit();

    const auto pair = broker.book().orders();
    ASSERT_EQ(pair.size(), 2u);
    EXPECT_TRUE(!pair[0].buy && pair[1].buy);
    EXPECT_DOUBLE_EQ(pair[0].rate, 1.095);
    EXPECT_DOUBLE_EQ(pair[1].rate, above);
    // A group of 0 would be equal too, but would link nothing.
    EXPECT_TRUE(pair[0].group != 0 && pair[0].group == pair[1].group);
    EXPECT_TRUE(sees("Orders " + pair[0].id + " and " + pair[1].id + " have been sent.")) << screen();
    expectTablesEqualTheBook();

    // Just below the sell rate of 1.095: the sell order executes, and the waiting buy order has to
    // disappear with it.
    broker.market().setMiddle(eurUsd, 1.094);
    advance(2000);
    EXPECT_EQ(orders(), 0u);
    ASSERT_EQ(positions(), 1u);
    EXPECT_FALSE(broker.book().trades()[0].buy);
    expectTablesEqualTheBook();
}

TEST_F(Oco, NothingIsSentWhileOneRateIsInvalid) {
    check("syncRatesCheckBox");
    typeNumber("rateEdit1", "1.095");
    typeNumber("rateEdit2", "0");
    submit();
    EXPECT_TRUE(broker.book().orders().empty());
    EXPECT_TRUE(sees("BtnOk"_text)) << screen();
}

TEST_F(Oco, WhenTheServerTakesOnlyOneOrderThePageSaysSoAndCannotSendItAgain) {
    typeNumber("rateEdit1", "1.095");
    const double quoted = broker.market().quote(eurUsd).bid;
    // Puts the bid exactly on the typed rate. With a bid of 1.09994 at a middle of 1.1, the new
    // middle is 1.09506 and its bid 1.095.
    broker.market().setMiddle(eurUsd, 1.1 + 1.095 - quoted);  // the broker refuses a rate that equals the market
    submit();
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_THAT(screen(), HasSubstr("Some of the orders were placed"));
    EXPECT_FALSE(sees("BtnSubmit"_text));
}

TEST_F(Oco, AHalfPlacedPairIsReportedAlsoAfterThePageWasLeft) {
    typeNumber("rateEdit1", "1.095");
    broker.market().setMiddle(eurUsd, 1.1 + 1.095 - broker.market().quote(eurUsd).bid);
    broker.faults().next(broker::Faults::Kind::late, 2);
    tap(visibleText("BtnSubmit"_text));
    advance(100);  // it leaves
    tap(visibleText("BtnCancel"_text));
    advance(1000);
    tapText("BtnOk"_text);
    advance(15'000);
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_THAT(screen(), HasSubstr("from an earlier page"));
    EXPECT_THAT(screen(), HasSubstr("Some of the orders were placed"));
}

TEST_F(Oco, ACorrectedTypingErrorLeavesNoTraceInTheLinkedRate) {
    const double sum = rate("rateEdit1") + rate("rateEdit2");
    // From a sum of 2.2 this would put the other rate at -107.8. If that were clipped and then
    // taken as the new basis, the correction could not restore the sum.
    typeNumber("rateEdit1", "110");
    typeNumber("rateEdit1", "1.095");
    EXPECT_NEAR(rate("rateEdit2"), sum - 1.095, 1e-9);
}

TEST_F(Oco, TheRatesRestWhileThePairIsSentAndFollowTheMarketAfterAFailure) {
    // The middles of the calls are 0.01 apart and the tolerance is half of that, so a rate that
    // stayed behind is noticed. False means that at least one of the two did.
    const auto follows = [this](double middle) {
        broker.market().setMiddle(eurUsd, middle);
        advance(2000);
        return std::abs(rate("rateEdit1") - middle) < 0.005 && std::abs(rate("rateEdit2") - middle) < 0.005;
    };
    EXPECT_TRUE(follows(1.11));
    broker.faults().next(broker::Faults::Kind::lostRequest, 2);
    submit();
    tapText("BtnOk"_text);
    EXPECT_TRUE(follows(1.12)) << screen();
    broker.faults().next(broker::Faults::Kind::late, 2);
    tap(visibleText("BtnSubmit"_text));
    EXPECT_FALSE(follows(1.13));
    EXPECT_TRUE(sees("BtnSubmit"_text));
}

TEST_F(Oco, EscapeFromTheNumberPadLetsBothRatesFollowTheMarketAgain) {
    for (const bool isSameSide : {false, true}) {
        SCOPED_TRACE(isSameSide);
        // Three quarters along the toggle is its right half, which gives both orders the same side
        // in the second round.
        if (isSameSide) tap(control("sideToggle1").localToGlobal({control("sideToggle1").width() * 0.75, 10}));
        tapControl("rateEdit1");
        for (const char* digit : {"1", "2"}) type(digit);
        key(stage::Key::escape);
        advance(500);
        // Each round needs a middle of its own, or rates left from the round before would pass.
        const double middle = isSameSide ? 1.13 : 1.12;
        broker.market().setMiddle(eurUsd, middle);
        advance(2000);
        EXPECT_NEAR(rate("rateEdit1"), middle, 0.005);
        EXPECT_NEAR(rate("rateEdit2"), middle, 0.005);
    }
}

}  // namespace
}  // namespace mobile
