// Lets the server send rows and prices in random order while a detailed group and some views look on, and compares
// what they show with the rows of the main group.
#include <random>

#include "model/order/TradingFixture.h"
#include "model/tables/AccountTableGroup.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace model {

namespace {

// Each step() is one server update, drawn from the generator that the test's parameter seeds.
// After it, checkPositions() compares the detailed group of A0 with the main group, and
// checkTotal() compares the total row with the items in the view.
class AccountGroupSumsTest : public TradingFixture, public testing::WithParamInterface<unsigned> {
protected:
    // The limit itself is never drawn, so it must be at least 1.
    int below(int limit) { return std::uniform_int_distribution(0, limit - 1)(random); }
    std::string account() { return below(9) ? "A" + std::to_string(below(3)) : ""; }
    // With only 40 tickets, later inserts, changes and deletions often meet a ticket that was used
    // before.
    std::string ticket() { return std::to_string(below(40)); }

    void insert(Table& table, Fields fields) { model.insertRow(make(table, fields)); }
    void step();
    void changePosition();
    void quote();

    void checkPositions(const TableGroup& group, const ITableView& view);
    void checkTotal(const ITableView& view);

    std::mt19937 random{GetParam()};
};

void AccountGroupSumsTest::step() {
    model.onBeforeServerUpdate();
    // Of twelve draws, four insert a position and four send a quote; the others have one each. A
    // break leaves only the switch, so the update is closed below even if nothing was inserted.
    switch (below(12)) {
        case 0: {
            auto id = 1 + below(4);
            constexpr const char* symbols[] = {"EUR/USD", "USD/JPY", "EUR/GBP", "GBP/USD"};
            // Each offer is inserted once, at a random moment, so positions may arrive before
            // their offer.
            if (offers.findOffer(id)) break;
            insert(offers, {{"currency", symbols[id - 1]},
                            {"offerId", id},
                            {"fractionDigits", 5},
                            {"pip", 0.0001},
                            {"contractSize", 1}});
            break;
        }
        case 1: {
            auto id = account();
            if (!table<AccountsTable>().findAccount(id))
                insert(table<AccountsTable>(), {{"accountId", id}, {"balance", 100.0}});
            break;
        }
        case 2:
        case 3:
        case 4:
        case 5:
            // Offer 0 is never inserted by a step, and offers 1 to 4 may still be to come. Such a
            // position is in the group but has no offer, which checkPositions() takes into
            // account. A lot of 0 is possible too.
            insert(table<OpenPositionsTable>(), {{"tradeId", ticket()},
                                                 {"offerId", below(5)},
                                                 {"accountId", account()},
                                                 {"sellBuy", below(2) ? "B" : "S"},
                                                 {"lot", 1000 * below(4)},
                                                 {"open", 1.1}});
            break;
        case 6:
            model.deleteRow(TableType::OpenPositions, "tradeId", ticket());
            break;
        case 7:
            changePosition();
            break;
        default:
            quote();
    }
    model.onAfterServerUpdate();
}

void AccountGroupSumsTest::changePosition() {
    // Drawn outside the lambda, so the sequence of draws doesn't depend on whether the ticket is
    // found.
    auto lots = 1000 * below(4);
    model.changeRow(TableType::OpenPositions, "tradeId", ticket(), [&](Row& row) { row.setObject("lot", lots); });
}

void AccountGroupSumsTest::quote() {
    // From 1.000 to 1.199, with the buy rate 0.0002 above.
    auto rate = 1 + 0.001 * below(200);
    model.changeRow(TableType::Offers, "offerId", 1 + below(4), [&](Row& row) {
        auto& offer = static_cast<Offer&>(row);
        offer.setSell(rate);
        offer.setBuy(rate + 0.0002);
    });
}

// The group holds the account's positions in the order, and with the profit and loss, of the main group.
void AccountGroupSumsTest::checkPositions(const TableGroup& group, const ITableView& view) {
    std::vector<RowRef> expected;
    table<OpenPositionsTable>().findRows("accountId", "A0", expected);
    auto& rows = group.openPositions()->rows().all();
    // Must stop here on a difference, because the loop uses the same index for both lists.
    ASSERT_EQ(rows.size(), expected.size());
    double sum = 0;
    std::size_t visible = 0;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        for (auto field : {"tradeId", "lot", "close", "lotPL", "grossPL", "amountK"}) {
            ASSERT_EQ(rows[i]->getObject(field).toText(), expected[i]->getObject(field).toText()) << field;
        }
        sum += rows[i]->getNumber("grossPL");
        // The view shows only the positions whose offer is known, so only these are counted.
        visible += rows[i]->getObject("offer").hasValue();
    }
    // The account's own row may not have come yet; then there is no sum to compare.
    if (auto account = group.accounts()->getRow(0)) {
        ASSERT_NEAR(account->getNumber("grossPL"), sum, 1e-6);
    }
    ASSERT_EQ(view.rows()->length(), visible);
}

void AccountGroupSumsTest::checkTotal(const ITableView& view) {
    for (auto field : {"grossPL", "pl", "lotPL", "amountK"}) {
        // Summed anew from the items, while the total row may be kept up by changes. The tolerance
        // allows for another order of adding.
        double sum = 0;
        for (auto& item : view.rows()->items()) sum += item->get(field).toNumber();
        ASSERT_NEAR(view.totalRow()->getNumber(field), sum, 1e-6) << field;
    }
}

}  // namespace

TEST_P(AccountGroupSumsTest, followTheMainGroup) {
    // The group is created when there are already rows, so both its first filling and its later
    // updates are tested.
    for (int i = 0; i < 60; ++i) step();
    auto group = model.tableGroupManager().createAccountDetails("A0");
    auto view = model.viewManager().createDefaultView(*group->openPositions());
    view->createTotalRow(false);
    for (int i = 0; i < 600; ++i) {
        step();
        // From here the view may lag behind by up to a second. The total is then compared only
        // after each tenth step, when the loop has just advanced by that second; the positions are
        // still compared after each step.
        if (i == 300) view->setUpdatePeriod(std::chrono::seconds(1));
        if (i % 10 == 9) loop.advance(std::chrono::seconds(1));
        // An ASSERT in a helper leaves only the helper, so the test has to stop by itself.
        ASSERT_NO_FATAL_FAILURE(checkPositions(*group, *view)) << "after step " << i;
        if (i < 300 || i % 10 == 9) {
            ASSERT_NO_FATAL_FAILURE(checkTotal(*view)) << "after step " << i;
        }
    }
}

// The end is excluded: seeds 1 to 5.
INSTANTIATE_TEST_SUITE_P(Seeds, AccountGroupSumsTest, testing::Range(1u, 6u));

}  // namespace model
