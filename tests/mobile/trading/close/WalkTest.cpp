// One sitting by taps through the pages for whole positions, in each protocol family.
#include <string_view>

#include "mobile/trading/close/WholePositions.h"

namespace mobile {
namespace {

using testing::HasSubstr;

// Walks through a pair of entry orders, the closing of a symbol, a net stop and a closing from a
// position's row, and compares the tables with the broker's book after each submission. changeUser
// logs out and picks the connection under test before it logs in. The steps build on each other,
// since the position that one makes is what a later one closes, so they can't be reordered.
class PositionsWalk : public WholePositions, public testing::WithParamInterface<const char*> {
protected:
    void changeUser(std::string_view login) {
        logOut();
        chooseConnection(GetParam());
        logIn(login);
        advance(5000);
    }
    void submitAndReturn() {
        submit();
        if (sees("TitleOrderConfirmation"_text)) tapControl("buttonLeft");
        if (sees("BtnBack"_text)) tapText("BtnBack"_text);
        expectTablesEqualTheBook();
    }
    void moveMarket(double middle) {
        broker.market().setMiddle(eurUsd, middle);
        advance(3000);
    }
};

TEST_P(PositionsWalk, EndsWithTheBrokersBook) {
    const auto& book = broker.book();
    changeUser("trader");
    moveMarket(1.1);
    tapControl("accountButton");
    tapText("01000102");

    openRow("TabRates"_text);
    tapControl("ocoCmd");
    typeNumber("rateEdit1", "1.095");
    submitAndReturn();
    ASSERT_EQ(book.orders().size(), 2u) << screen();
    // The market falls from 1.1 through the 1.095 of one order. That one becomes a trade and the
    // other of the pair goes with it, so no order is left.
    moveMarket(1.094);
    EXPECT_TRUE(book.orders().empty());
    ASSERT_EQ(book.trades().size(), 1u);
    EXPECT_EQ(book.trades()[0].accountId, "1000102");
    expectTablesEqualTheBook();

    openRow("TabSummary"_text);
    tapControl("closeAllCmd");
    // With a string_view the characters are compared; two const char* would compare addresses.
    EXPECT_EQ(sees("LbTimeInForce"_text), GetParam() == std::string_view("Practice"));
    submitAndReturn();
    ASSERT_TRUE(book.trades().empty()) << screen();

    changeUser("fifo");
    const auto ticket = hold(true, 3000);
    openRow("TabSummary"_text);
    tapControl("netStop");
    // 1.08 lies below the market at 1.094, so the stop stays an order until it is deleted below.
    typeNumber("rateEdit", "1.08");
    submitAndReturn();
    ASSERT_EQ(book.orders().size(), 1u) << screen();
    openRow("TabSummary"_text);
    tapControl("netStop");
    tapText("BtnDelete"_text);
    advance(3000);
    EXPECT_TRUE(book.orders().empty()) << screen();
    tapText("BtnBack"_text);

    openRow("TabPositions"_text);
    tapControl("closeByOpenCmd");
    submitAndReturn();
    EXPECT_TRUE(book.trades().empty()) << screen();

    showLastTabs();
    tapText("TabAlerts"_text);
    EXPECT_THAT(screen(), HasSubstr(ticket));
}
INSTANTIATE_TEST_SUITE_P(Families, PositionsWalk, testing::Values("Practice", "Practice vorn", "Practice vorn2"));

}  // namespace
}  // namespace mobile
