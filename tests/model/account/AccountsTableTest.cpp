/*
 * Checks the figures an account derives from its balance, margins and positions, and when the
 * accounts table reports them. Rows are built through the fixture or read from XML, then queried
 * through their getters. Price ticks reach an account through its positions at once, while
 * listeners hear of it only when the server batch ends.
 */
#include "model/account/AccountsTable.h"

#include "base/XmlNode.h"
#include "model/account/DefaultAccountsFilter.h"
#include "model/order/TradingFixture.h"

namespace model {

class AccountsTableTest : public TradingFixture {};

TEST_F(AccountsTableTest, derivesMarginsFromTheEquity) {
    // Usable margin is the balance less the used margin, and the percentages relate to the
    // balance: 1000 - 200 = 800, or 80%, and 1000 - 100 leaves 90% for maintenance. Once the
    // usable margin is not positive both percentages are 0, even in the second case, where
    // maintenance alone would leave 90%. A zero balance also gives 0 and not a division by zero.
    const struct {
        double balance, used, usedMaintenance, usable, percentage, maintenancePercentage;
    } cases[] = {
        {1000, 200, 100, 800, 80, 90}, {1000, 1050, 100, -50, 0, 0}, {-5, 0, 0, -5, 0, 0}, {0, 0, 0, 0, 0, 0}};
    for (auto& expected : cases) {
        auto account = putAccount({{"balance", expected.balance},
                                   {"usdMr", expected.used},
                                   {"usdMr3", expected.usedMaintenance},
                                   {"m2mEquity", 10.0},
                                   {"nontradableEquity", 5.0}});
        EXPECT_EQ(account->usblMr(), expected.usable);
        EXPECT_EQ(account->usblMrPercentage(), expected.percentage);
        EXPECT_EQ(account->usblMr3Percentage(), expected.maintenancePercentage);
        // The day's result is the equity, here equal to the balance, less 10 of m2mEquity and 5 of
        // nontradableEquity.
        EXPECT_EQ(account->dayPL(), expected.balance - 15);
    }
}

TEST_F(AccountsTableTest, aTotalMayHaveANegativeUsableMargin) {
    auto& accounts = table<AccountsTable>();
    auto total = accounts.createRow();
    // The total starts from a reset, and each account is then added to it in turn.
    total->resetTotal();
    total->recalcTotal(*putAccount({{"balance", 1000.0}, {"usdMr", 700.0}}), 1);
    total->recalcTotal(*putAccount({{"balance", 400.0}, {"usdMr", 900.0}}), 1);
    // (1000 - 700) + (400 - 900) = -200, which is -14.29% of the total balance of 1400. Unlike in
    // a single account, the percentage is not held at 0.
    EXPECT_EQ(total->getNumber("usblMr"), -200);
    EXPECT_NEAR(total->getNumber("usblMrPercentage"), -14.29, 0.01);
}

TEST_F(AccountsTableTest, announcesItselfOnceForEachBatch) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    auto position = putPosition(
        {{"offerId", offer->offerId()}, {"accountId", "A"}, {"sellBuy", "B"}, {"lot", 10000}, {"open", 1.1}});
    auto account = putAccount({{"accountId", "A"}, {"baseUnitSize", 1000}});
    // Ends the batch of the setup, so that its pending notices are out before the listener is
    // added.
    model.onAfterServerUpdate();

    class Listener final : public IRowsCollectionListener {
    public:
        int updates = 0;
        void onRowAdded(const RowRef&) override {}
        void onRowUpdate(const RowRef&) override { ++updates; }
        void onRowRemoved(const RowRef&) override {}
    } heard;
    table<AccountsTable>().rows().addListener(&heard);
    model.onBeforeServerUpdate();
    tick(offer, 1.101, 1.1012);
    tick(offer, 1.102, 1.1022);
    // The value is current inside the batch although no notice has been sent: (1.102 - 1.1) *
    // 10000 = 20.
    EXPECT_NEAR(account->grossPL(), 20, 1e-9);
    EXPECT_EQ(heard.updates, 0);
    model.onAfterServerUpdate();
    // A second end without new changes must not repeat the notice.
    model.onAfterServerUpdate();
    EXPECT_EQ(heard.updates, 1);
    // The listener lives on the stack and the table outlasts it, so it has to be taken out before
    // the test returns.
    table<AccountsTable>().rows().removeListener(&heard);
}

TEST_F(AccountsTableTest, keepsTheMarginRequirementThatAnUpdateLeavesOut) {
    auto& accounts = table<AccountsTable>();
    auto first = base::XmlNode::parse(
        R"(<A AccountId="A" Balance="1000" MarginType="X" MarginReq="2.5" MarginReqEntry="3"/>)");
    auto account = std::static_pointer_cast<Account>(accounts.addRowFromXML(**first));
    auto update = base::XmlNode::parse(R"(<A AccountId="A" Balance="1,000" MarginType=""/>)");
    accounts.fillRow(**update, account);
    accounts.finishRowUpdate(account);
    // An attribute that is present but empty gives the type "M", whereas the absent MarginReq
    // keeps its 2.5.
    EXPECT_EQ(account->marginReqType(), "M");
    EXPECT_EQ(account->marginReq(), 2.5);
    // "1,000" with its separator is not read as a number, so the balance, and with it the equity,
    // becomes 0.
    EXPECT_EQ(account->equity(), 0);
}

TEST_F(AccountsTableTest, showsAccountsThatCanBeTradedOn) {
    // An empty kind is shown; of the kinds listed here only 38 is hidden.
    for (auto& [kind, isVisible] : {std::pair("", true), {"32", true}, {"36", true}, {"38", false}, {"40", true}}) {
        EXPECT_EQ(DefaultAccountsFilter().isRowVisible(*make(table<AccountsTable>(), {{"kind", kind}})), isVisible)
            << kind;
    }
}

}  // namespace model
