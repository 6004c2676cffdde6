// While the program runs, a trader finds the account again on which he worked last.
#include "mobile/shell/SelectedAccount.h"
#include "mobile/trading/SharedAccount.h"
#include "mobile/trading/TradingPages.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"

namespace mobile {
namespace {

class LastAccount : public testing::TestWithParam<Family>, public SharedAccount {
public:
    LastAccount() : SharedAccount(GetParam()) {}

    // Logs out, and in again on another connection or as somebody else.
    void logInAgain(std::string_view login = "trader", std::string_view connection = {}) {
        // After the server has ended the session there is none to log out from, so this step is
        // left out then.
        if (TradingApplication::instance().session()) logOut();
        if (!connection.empty()) chooseConnection(connection);
        logIn(login);
        advance(5000);
    }
    // Finds the selected account by its effect: it sends a market order and reads the account of
    // the resulting trade. Without a trade it returns an empty text, so the caller's comparison
    // fails too.
    std::string accountOfNextOrder() {
        TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
        submit();
        EXPECT_FALSE(broker.book().trades().empty()) << screen();
        const auto account = broker.book().trades().empty() ? "" : trade().accountId;
        // Empties the book, so that the next call finds its own trade and not this one.
        clearBook();
        if (sees("TitleOrderConfirmation"_text)) tapControl("buttonLeft");
        return account;
    }
};

TEST_P(LastAccount, ReturnsWithTheSameUserOnTheSameConnection) {
    begin("trader");
    EXPECT_EQ(accountOfNextOrder(), "1000101");
    tapControl("accountButton");
    tapAt(visibleText("01000102"));
    advance(2000);
    EXPECT_EQ(accountOfNextOrder(), "1000102");

    // The session ends from the server's side here, and the message has to be over before the next
    // login.
    broker.endSessions("ORA-20103: x");
    EXPECT_NE(messagesDuring(10'000), "");
    logInAgain();
    EXPECT_EQ(accountOfNextOrder(), "1000102") << "after the server has ended the session";
    logInAgain();
    EXPECT_EQ(accountOfNextOrder(), "1000102") << "after a logout";
    logInAgain("fifo");
    EXPECT_EQ(accountOfNextOrder(), "1000501");
    logInAgain();
    EXPECT_EQ(accountOfNextOrder(), "1000102") << "with another user in between";
    // The memory belongs to user and connection together: elsewhere the same user starts with the
    // first account, and that visit must not overwrite the choice made here.
    logInAgain("trader", "Practice vorn");
    EXPECT_EQ(accountOfNextOrder(), "1000101") << "on another connection";
    logInAgain("trader", family.connection);
    EXPECT_EQ(accountOfNextOrder(), "1000102") << "on its own connection";
}

INSTANTIATE_TEST_SUITE_P(InBothLayouts, LastAccount, testing::Values(quilFamily, Family{"Practice", 0, true}));

TEST(LastAccountAlone, IsReplacedByTheFirstOneIfItIsNotShown) {
    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    // Account 1 differs from the others in its kind and is not offered for selection, although it
    // stands first in the table.
    for (const auto& [id, kind] : {std::pair("1", "38"), {"2", "32"}, {"3", "32"}}) {
        const auto row = model.accounts()->createRow();
        row->setObject("accountId", id);
        row->setObject("kind", kind);
        model.accounts()->addRow(row);
    }
    // Only "3" is found and kept. "1" is in the table but not shown, "4" does not exist and ""
    // means that nothing is remembered, so these three fall back to "2", the first account shown.
    for (const auto& [last, selected] : {std::pair("3", "3"), {"1", "2"}, {"4", "2"}, {"", "2"}}) {
        ViewConfig view;
        std::string remembered = last;
        SelectedAccount account(view, model, remembered);
        account.selectLast();
        EXPECT_EQ(view.selectedAccountId(), selected) << last;
    }
}

}  // namespace
}  // namespace mobile
