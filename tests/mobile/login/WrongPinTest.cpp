#include "mobile/Families.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

class WrongPin : public TraderOnPhone, public testing::WithParamInterface<Family> {};

TEST_P(WrongPin, CanBeCorrected) {
    start();
    acceptAgreement();
    chooseConnection(GetParam().connection);
    logIn("several");
    advance(2000);
    tapText("With PIN");
    tapText("BtnOk"_text);
    for (const auto& words : {"MsgPINFirstAttemptFailed"_text, "MsgPINSecondAttemptFailed"_text}) {
        enter("pinEdit", "9999");
        tapText("BtnOk"_text);
        advance(1000);
        ASSERT_TRUE(sees(words)) << testing::PrintToString(everything());
        tapText("BtnOk"_text);
    }
    enter("pinEdit", "1234");
    tapText("BtnOk"_text);
    advance(3000);
    EXPECT_TRUE(TradingApplication::instance().session()) << testing::PrintToString(everything());
}

INSTANTIATE_TEST_SUITE_P(, WrongPin, testing::Values(vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
