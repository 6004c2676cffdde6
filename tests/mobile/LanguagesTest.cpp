/*
 * Runs the phone client in Turkish and in Japanese. The first suite follows one market order with
 * a stop from the typed numbers into the broker's book, once for each of three protocol families.
 * The second chooses a language before the login and looks for its words at once, after a restart
 * and in the session.
 */
#include <gmock/gmock.h>

#include "mobile/Families.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/tables/rates/RateDetails.h"

namespace mobile {
namespace {

class InTurkish : public TraderOnPhone, public testing::WithParamInterface<Family> {};

// Turkish has its own cases of "i", and writes a decimal comma.
TEST_P(InTurkish, ATradeReachesTheBookUnchanged) {
    constexpr int euro = 1;  // the offer EUR/USD
    device.languageText = "tr_TR";
    restart();
    startWithSession(GetParam().connection);
    // The market stands still at 1.1, so the stop typed below, 1.09123, stays under the rate of
    // the buy.
    broker.market().setMoving(false);
    broker.market().setMiddle(euro, 1.1);
    advance(2500);
    tapAt(*rows()[0]->getLabel(RateDetails::BuyLargeRate));
    ASSERT_TRUE(sees("Piyasa emri"));
    typeNumber("amountCombo", "25K");
    check("stopCheck");
    typeNumber("stopRateEdit", "1.09123");
    tapText("BtnSubmit"_text);
    advance(2000);
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_EQ(broker.book().trades()[0].amount, 25'000);
    EXPECT_TRUE(broker.book().trades()[0].buy);
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_EQ(broker.book().orders()[0].rate, 1.09123);
}

INSTANTIATE_TEST_SUITE_P(Families, InTurkish, testing::Values(quilFamily, vornFamily, vorn2Family));

using Languages = TraderOnPhone;

TEST_F(Languages, TheChosenOneIsSpokenAtOnceAndAfterARestart) {
    start();
    acceptAgreement();
    tapControl("languagesCombo");
    tapText("日本語");
    EXPECT_THAT(everything(), testing::Contains("ログイン"));
    restart();
    start();
    EXPECT_THAT(everything(), testing::Contains("ログイン"));
    chooseConnection("Practice");
    logIn();
    advance(3000);
    EXPECT_THAT(everything(), testing::Contains("建玉"));
}

}  // namespace
}  // namespace mobile
