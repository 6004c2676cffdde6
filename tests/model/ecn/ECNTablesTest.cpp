/*
 * Checks how executions are tied to their orders, summed up for a zero-out group and written to
 * the action log. Orders and fills are rows of one ECN orders table, and a fill finds its order
 * through the shared order id, whichever comes first. An order then shows its fills as child rows,
 * with a pending row for the part not yet filled. The summary table draws on the same orders and
 * on open and closed positions, so adding or removing a row in any of them can change the net row.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "base/ResourceManager.h"
#include "model/TestCommand.h"
#include "model/commands/Parties.h"
#include "model/ecn/ECNNetSummary.h"
#include "model/ecn/ECNOrdersTable.h"
#include "model/ecn/ECNSummariesTable.h"
#include "model/history/ECNCommandHistoryRegistry.h"
#include "model/order/TradingFixture.h"
#include "model/tables/ECNZeroOutGroup.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace model {

namespace {

class ECNTables : public TradingFixture {
protected:
    // Offer, account and the ECN flag are in place before the zero-out group is created. The rows
    // added later refer to this offer and account by id.
    ECNTables() {
        put<Offer, OffersTable>({{"offerId", 1},
                                 {"currency", "EUR/USD"},
                                 {"contractCurrency", "EUR"},
                                 {"fractionDigits", 5},
                                 {"pip", 0.0001},
                                 {"contractSize", 1},
                                 {"sell", 1.2},
                                 {"buy", 1.3},
                                 {"subscribed", true}});
        putAccount({{"accountId", "A"}, {"accountName", "Anna"}, {"hedging", "D"}});
        Parties::instance().isECNExecution = true;
        group = model.tableGroupManager().createZeroOutGroup("EUR/USD");
    }

    // Offer and account ids are filled in before the row enters the table, so listeners of the
    // table see a complete row.
    RowRef add(Table* table, Fields fields) {
        const auto row = make(*table, fields);
        row->set("offerId", 1);
        row->set("accountId", "A");
        table->addRow(row);
        return row;
    }
    // A buy order for 100,000 at 1.2. Its id "12" is the one that addFill() uses, so fills of the
    // same test belong to it.
    ECNOrder::Ref addOrder() {
        return std::static_pointer_cast<ECNOrder>(add(group->ecnOrders(), {{"orderId", "12"},
                                                                           {"statusCode", "N"},
                                                                           {"lot", 100'000},
                                                                           {"rate", 1.2},
                                                                           {"fixType", "LE"},
                                                                           {"sellBuy", "B"}}));
    }
    // An execution goes into the same table as the order, with status "T" and the whole lot as
    // filled amount. It has no fixType of its own.
    RowRef addFill(int lots, double rate) {
        return add(group->ecnOrders(), {{"orderId", "12"},
                                        {"statusCode", "T"},
                                        {"lot", lots},
                                        {"filledAmount", lots},
                                        {"rate", rate},
                                        {"tradeId", "T"},
                                        {"com", 2},
                                        {"sellBuy", "B"}});
    }
    // Joins one field of the child rows in their order, with a space after each. No children give
    // an empty text.
    static std::string children(IRowsGroup& parent, const char* field) {
        std::string text;
        for (const auto& child : parent.childRows().all()) text += child->get(field).toText() + " ";
        return text;
    }
    // Null when the summary table has no row, which the tests use to see whether the row exists.
    std::shared_ptr<ECNNetSummary> net() const {
        return std::static_pointer_cast<ECNNetSummary>(group->summaryECN()->getRow(0));
    }

    std::shared_ptr<TableGroup> group;
};

TEST_F(ECNTables, aFillOfTheWholeOrderIsShownAsTheOrderUntilAnotherComes) {
    // The fill waits in the table and is taken over once the order with its id arrives.
    addFill(100'000, 1.2003);  // before its order
    const auto order = addOrder();
    // A single fill of the full amount gets no child row; its trade id and rate are read from the
    // order itself.
    EXPECT_EQ(children(*order, "lot"), "");
    EXPECT_EQ(order->tradeId(), "T");
    // (1.2003 - 1.2) / 0.0001 = 3 pips.
    EXPECT_EQ(order->slippage(), 3);
    EXPECT_EQ(order->filledAmountK(), 100);
    EXPECT_EQ(order->groupId(), 12);
    EXPECT_EQ(order->getString("dealtSymbol"), "EUR");

    addFill(1000, 1.2);
    // With a second fill both become child rows, and they report the fixType of their order.
    EXPECT_EQ(children(*order, "fixType"), "LE LE ");
    EXPECT_EQ(order->slippage(), 0);
}

TEST_F(ECNTables, partialFillsAreAveragedAndTheRestIsPending) {
    const auto order = addOrder();
    addFill(40'000, 1.2);
    // The second row is the pending rest: 100,000 - 40,000 = 60,000.
    EXPECT_EQ(children(*order, "lot"), "40000 60000 ");
    // The order's lot now holds only the open rest. The next fill is taken from it, 60,000 -
    // 10,000 = 50,000, and the pending row stays last.
    change(order, {{"statusCode", "Y"}, {"lot", 60'000}});
    addFill(10'000, 1.201);
    EXPECT_EQ(children(*order, "lot"), "40000 10000 50000 ");
    const auto last = addFill(50'000, 1.201);
    // The last fill uses up the rest, so the pending row has gone and three real fills remain.
    EXPECT_EQ(children(*order, "isPendingFill"), "false false false ");
    // Weighted by amount: 40% at 1.2 and 60% at 1.201 give 1.2006.
    EXPECT_NEAR(order->filledRate(), 1.2006, 1e-12);
    // Three fills with a commission of 2 each.
    EXPECT_EQ(order->com(), 6);
    // The amount is again that of the whole order, although its lot was reduced to 60,000.
    EXPECT_EQ(order->amountK(), 100);
    group->ecnOrders()->removeRow(last);
    // The two other fills remain, and no pending row is put back for the removed one.
    EXPECT_EQ(order->childRows().length(), 2u);
}

TEST_F(ECNTables, thePendingRowIsRemovedWithItsOrder) {
    const auto view = model.viewManager().createDefaultView(*group->ecnOrders());
    // Held weakly, so that the test itself does not keep the order alive.
    const std::weak_ptr<ECNOrder> order = addOrder();
    addFill(40'000, 1.2);
    // The order, its fill and the pending row.
    EXPECT_EQ(view->rows()->length(), 3u);
    group->ecnOrders()->removeAll();
    EXPECT_EQ(view->rows()->length(), 0u);
    // Neither the pending row nor the view may hold on to the removed order.
    EXPECT_TRUE(order.expired());
}

TEST_F(ECNTables, aZeroOutGroupShowsAnEmptySummaryAndCountsExecutionsUnderDayNetting) {
    // The group has its net row from the start, before any trade exists.
    ASSERT_TRUE(net());
    EXPECT_TRUE(group->summaryECN()->createDefaultFilter()->isRowVisible(*net()));
    const auto ignored = addFill(1000, 1.2);
    // Until the trading mode is set up below, an execution leaves the summary empty.
    EXPECT_TRUE(net()->isEmpty());
    group->ecnOrders()->removeRow(ignored);

    model.properties().initTradingMode();
    // The openOrderId "12" links this position to the order and fill added further down.
    add(group->openPositions(),
        {{"tradeId", "1"}, {"sellBuy", "B"}, {"lot", 7000}, {"open", 1.1}, {"openOrderId", "12"}});
    const auto sold =
        add(group->openPositions(),
            {{"tradeId", "2"}, {"sellBuy", "S"}, {"lot", 30'000}, {"open", 1.4}, {"openOrderId", "99"}});
    // The sell side is listed before the buy side, with amounts in thousands. 30 sold against 7
    // bought makes the net a sale.
    EXPECT_EQ(children(*net(), "amountK"), "30 7 ");
    EXPECT_FALSE(net()->isNetBuy());

    // The execution takes the place of the position that it opened.
    const auto order = addOrder();
    const auto fill = addFill(100'000, 1.25);
    add(group->closedPositions(), {{"tradeId", "3"}, {"sellBuy", "B"}, {"grossPL", 50}});
    // The buy side shows the fill's 1.25 alone; the position at 1.1 no longer enters the average.
    EXPECT_EQ(children(*net(), "averageRate"), "1.4 1.25 ");
    // The profit of a closed buy position is booked on the sell side, since closing it was a sale.
    EXPECT_EQ(children(*net(), "plRealized"), "50 0 ");
    // 100 bought less 30 sold. The 7 of the replaced position are not counted again.
    EXPECT_EQ(net()->getNumber("amountK"), 70);
    // The net is now a purchase, so it is valued at the offer's sell price.
    EXPECT_EQ(net()->marketRate(), 1.2);

    group->openPositions()->removeRow(sold);
    // Without the sold position the sell side disappears, even though a realized profit was booked
    // there.
    EXPECT_EQ(children(*net(), "isBuy"), "true ");
    group->ecnOrders()->removeRow(fill);
    group->ecnOrders()->removeRow(order);
    // Once the execution and its order are gone the net row is removed, not left empty as it was
    // at the start.
    EXPECT_FALSE(net());
}

TEST_F(ECNTables, theEcnActionsLogAppendsAllParameters) {
    // The description takes its words from these resources, so they must be set before a record is
    // added.
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "HistLimitMarketOrder", "Limit");
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "HistSell", "Sell");
    const auto log = std::make_shared<ECNCommandHistoryRegistry>(model.mainGroup(), model);
    // The call returns true for the unknown account as well but writes no record, which leaves a
    // single row.
    for (const auto* account : {"unknown", "A"}) {
        EXPECT_TRUE(log->addCreateMarketOrderRecord(std::make_shared<TestCommand>(), 1.23456, "EUR/USD",
                                                    MarketSide::SELL, 10'000, account, 2.5, ExecutionType::LIMIT,
                                                    TimeInForceType::IOC));
    }
    ASSERT_EQ(log->rowCount(), 1u);
    // The account id is replaced by the account's name, and 10,000 is shortened to 10K.
    EXPECT_EQ(log->getRow(0)->getString("description"), "Limit (EUR/USD, Sell, 10K, 1.23456, IOC, Anna, 2.5)");
    log->close();
}

}  // namespace

}  // namespace model
