// One sitting by taps through the pages for whole positions, in each protocol family.
#include <string_view>

#include "mobile/trading/close/WholePositions.h"

namespace mobile {
namespace {

using testing::HasSubstr;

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
        if (sees("Order sent")) tapControl("buttonLeft");
        if (sees("Back")) tapText("Back");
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

    openRow("Rates");
    tapControl("ocoCmd");
    typeNumber("rateEdit1", "1.095");
    submitAndReturn();
    ASSERT_EQ(book.orders().size(), 2u) << screen();
    moveMarket(1.094);
    EXPECT_TRUE(book.orders().empty());
    ASSERT_EQ(book.trades().size(), 1u);
    EXPECT_EQ(book.trades()[0].accountId, "1000102");
    expectTablesEqualTheBook();

    openRow("Summary");
    tapControl("closeAllCmd");
    EXPECT_EQ(sees("Time in force"), GetParam() == std::string_view("Practice"));
    submitAndReturn();
    ASSERT_TRUE(book.trades().empty()) << screen();

    changeUser("fifo");
    const auto ticket = hold(true, 3000);
    openRow("Summary");
    tapControl("netStop");
    typeNumber("rateEdit", "1.08");
    submitAndReturn();
    ASSERT_EQ(book.orders().size(), 1u) << screen();
    openRow("Summary");
    tapControl("netStop");
    tapText("Delete");
    advance(3000);
    EXPECT_TRUE(book.orders().empty()) << screen();
    tapText("Back");

    openRow("Positions");
    tapControl("closeByOpenCmd");
    submitAndReturn();
    EXPECT_TRUE(book.trades().empty()) << screen();

    showLastTabs();
    tapText("Alerts");
    EXPECT_THAT(screen(), HasSubstr(ticket));
}
INSTANTIATE_TEST_SUITE_P(Families, PositionsWalk, testing::Values("Practice", "Practice vorn", "Practice vorn2"));

}  // namespace
}  // namespace mobile
