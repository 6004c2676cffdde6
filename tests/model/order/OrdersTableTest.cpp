/*
 * Checks how orders tie themselves to entry orders, positions, summaries and OCO rows, and which
 * of them the lists show. Stops and limits are found through ids, so the tests add, change and
 * remove rows in different orders and then look at the other end of the link. Further tests cover
 * the trailed rate as seen by positions and by copies of an order, the visibility of rows and
 * columns, and filling a row from XML.
 */
#include "model/order/OrdersTable.h"

#include <algorithm>

#include "base/XmlNode.h"
#include "model/access/IFeatureAccessController.h"
#include "model/order/DefaultOrdersFilter.h"
#include "model/order/OrderAccessColumnFilter.h"
#include "model/order/TradingFixture.h"
#include "model/tables/AccountTableGroup.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace model {

class OrdersTableTest : public TradingFixture {};

// An entry order finds its stop and limit in whatever order the three come, by name or by the shared trade id.
TEST_F(OrdersTableTest, tiesStopsAndLimitsToTheirEntryOrder) {
    // The named round links through the primary order id and leaves the trade id empty; the other
    // round does the reverse. Thus neither way can hide a failure of the other.
    for (bool isNamed : {false, true}) {
        auto primary = isNamed ? "E" : "";
        auto trade = isNamed ? "" : "T1";
        auto stage = isNamed ? "O" : "C";
        // The numbers must start sorted, because next_permutation reports its end on returning to
        // the sorted order. That gives six arrivals for each way of linking, twelve in all.
        std::vector<int> arrival{0, 1, 2};
        do {
            SCOPED_TRACE(testing::Message() << isNamed << arrival[0] << arrival[1] << arrival[2]);
            auto& orders = table<OrdersTable>();
            // The rows are made but not added yet, so that the loop over the arrival order decides
            // which one the table sees first.
            auto entry =
                make(orders, {{"orderId", "E"}, {"tradeId", trade}, {"stage", "O"}, {"sellBuy", "B"}, {"side", 1}});
            auto stop = make(orders, {{"orderId", "S"},
                                      {"tradeId", trade},
                                      {"primaryOrderId", primary},
                                      {"stage", stage},
                                      {"sellBuy", "S"},
                                      {"side", -1},
                                      {"rate", 1.05}});
            auto limit = make(orders, {{"orderId", "L"},
                                       {"tradeId", trade},
                                       {"primaryOrderId", primary},
                                       {"stage", stage},
                                       {"sellBuy", "S"},
                                       {"side", 1},
                                       {"rate", 1.2},
                                       {"pegOffset", 30.0},
                                       {"pegBaseType", 0}});
            RowRef rows[] = {entry, stop, limit};
            for (int i : arrival) orders.addRow(rows[i]);
            // The stop has no peg, so the entry shows its plain rate of 1.05. The limit has both a
            // rate of 1.2 and an offset of 30, and the offset is what must appear.
            EXPECT_EQ(entry->getNumber("stop"), 1.05);
            EXPECT_EQ(entry->getString("stopOrderId"), "S");
            EXPECT_EQ(entry->getNumber("limit"), 30);  // an offset, as the entry has no open price yet
            orders.removeRow(stop);
            EXPECT_EQ(entry->getNumber("stop"), 0);
            // The limit outlives its entry order and must drop the link to it, or it would point
            // to a row that has left the table.
            orders.removeRow(entry);
            EXPECT_EQ(std::static_pointer_cast<Order>(limit)->openingOrder(), nullptr);
            // The limit is still there. It has to go before the next arrival, which uses the same
            // ids again.
            orders.removeAll();
        } while (std::ranges::next_permutation(arrival).found);
    }
}

// An empty id must not match another empty id. Otherwise the stop of 1.05 would attach itself to
// the entry order and to the position, none of which has a trade id.
TEST_F(OrdersTableTest, ordersWithoutIdsHaveNothingInCommon) {
    auto entry = putOrder({{"stage", "O"}, {"sellBuy", "B"}, {"side", 1}});
    putOrder({{"stage", "C"}, {"sellBuy", "S"}, {"side", -1}, {"rate", 1.05}, {"netQuantityFlag", "Y"}});
    putPosition({{"lot", 1}});
    EXPECT_EQ(entry->stop(), 0);
    EXPECT_EQ(entry->account(), nullptr);
    EXPECT_EQ(table<OpenPositionsTable>().getRow(0)->getNumber("stop"), 0);
}

TEST_F(OrdersTableTest, aClosingOrderFollowsItsTradeId) {
    auto first = putPosition({{"tradeId", "T1"}, {"open", 1.1}});
    auto order = putOrder(
        {{"orderId", "S"}, {"tradeId", "T1"}, {"stage", "C"}, {"sellBuy", "S"}, {"side", -1}, {"rate", 1.05}});
    auto second = putPosition({{"tradeId", "T2"}, {"open", 1.2}});
    EXPECT_EQ(first->stop(), 1.05);
    // The order sells, so the open price of the position that it closes appears as its buy price.
    EXPECT_EQ(order->buy(), 1.1);
    // Trade id and rate change in one update. The first position must lose its stop, and the
    // second must get the new rate of 1.06, not the old 1.05.
    change(order, {{"tradeId", "T2"}, {"rate", 1.06}});
    EXPECT_EQ(first->stop(), 0);
    EXPECT_EQ(second->stop(), 1.06);
    EXPECT_EQ(order->buy(), 1.2);
    // The order stays in its table when its position goes, so it must let go of it.
    table<OpenPositionsTable>().removeRow(second);
    EXPECT_EQ(order->trade(), nullptr);
}

// The last word of an order that goes once brought it back to the lists.
TEST_F(OrdersTableTest, whatIsRemovedStaysAway) {
    auto entry = putOrder(
        {{"orderId", "E"}, {"tradeId", "T"}, {"stage", "O"}, {"sellBuy", "B"}, {"side", 1}, {"ocoBulkId", 7}});
    putOrder({{"tradeId", "T"}, {"stage", "C"}, {"sellBuy", "S"}, {"side", -1}, {"rate", 1.05}});
    auto view = model.viewManager().createDefaultView(table<OrdersTable>());
    // The view holds just the entry order: a closing order that still waits in the market is not
    // listed.
    ASSERT_EQ(view->rows()->length(), 1u);
    table<OrdersTable>().removeRow(entry);
    // The test still holds the removed row and lets it recompute its stop and limit, as a late
    // call might. This must not bring it back to the view, nor bring back the OCO row for bulk id
    // 7.
    entry->updateStopLimitRates();
    EXPECT_EQ(view->rows()->length(), 0u);
    EXPECT_EQ(table<OCOOrderTable>().rowCount(), 0u);
    model.viewManager().removeView(view);
}

TEST_F(OrdersTableTest, aPositionShowsWhereItsStopHasTrailed) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    auto position = putPosition({{"tradeId", "T"}, {"offerId", offer->offerId()}, {"sellBuy", "B"}});
    putOrder({{"tradeId", "T"},
              {"offerId", offer->offerId()},
              {"stage", "C"},
              {"sellBuy", "S"},
              {"side", -1},
              {"rate", 1.09},
              {"trailingRate", 1.1},
              {"trailingMinMove", 1}});
    tick(offer, 1.12, 1.1202);
    EXPECT_NEAR(position->stop(), 1.11, 1e-9);
    EXPECT_NEAR(position->stopMove(), 0.1, 1e-9);
}

TEST_F(OrdersTableTest, summariesShowTheNetStopAndLimit) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    auto stop = [&](const char* id, double rate) {
        return putOrder({{"orderId", id},
                         {"offerId", offer->offerId()},
                         {"netQuantityFlag", "Y"},
                         {"stage", "C"},
                         {"sellBuy", "S"},
                         {"side", -1},
                         {"rate", rate}});
    };
    // This order comes before any position, so no summary exists to receive it. The summary made
    // for the position below has to find the stop that is already there.
    auto ofOneAccount = stop("N1", 1.01);
    putPosition({{"offerId", offer->offerId()}, {"lot", 1000}, {"sellBuy", "B"}});
    EXPECT_EQ(summary(offer)->netStop(), 1.01);
    // With two net stops the summary shows the second one, and removing that brings back the
    // first. The first must therefore stay known while it is covered.
    auto ofAnother = stop("N2", 1.02);
    EXPECT_EQ(summary(offer)->netStop(), 1.02);
    table<OrdersTable>().removeRow(ofAnother);
    EXPECT_EQ(summary(offer)->netStop(), 1.01);
    // A market side of 0 means that the order is neither stop nor limit any more, so the summary
    // drops both the rate and the order id.
    change(ofOneAccount, {{"side", 0}});  // it executes
    EXPECT_EQ(summary(offer)->netStop(), 0);
    EXPECT_EQ(summary(offer)->netStopOrderId(), "");
}

// The copy of an order for an account's own tables once fell back behind the rate to which the stop had trailed.
TEST_F(OrdersTableTest, copiesKeepTheTrailedRate) {
    auto offer = add("EUR/USD", 1.1, 1.1002);
    putOrder({{"orderId", "S"},
              {"accountId", "A"},
              {"offerId", offer->offerId()},
              {"sellBuy", "S"},
              {"side", -1},
              {"rate", 1.09},
              {"trailingRate", 1.1},
              {"trailingMinMove", 1}});
    tick(offer, 1.12, 1.1202);
    // The bid falls back on purpose. A copy that worked out its rate from the present bid alone
    // would get 1.11 less 0.01, which is 1.10, while the stop has already reached 1.11.
    tick(offer, 1.11, 1.1102);
    auto group = model.tableGroupManager().createAccountDetails("A");
    auto copy = std::static_pointer_cast<Order>(group->orders()->getRow(0));
    EXPECT_NEAR(copy->rate(), 1.11, 1e-9);
    // Without a step the copy no longer trails and shows 1.09. So it must have taken over the
    // server's rate as well as the trailed one.
    change(copy, {{"trailingMinMove", 0}});
    EXPECT_EQ(copy->rate(), 1.09);
}

TEST_F(OrdersTableTest, listsEntriesAndWhatExecutes) {
    // A waiting closing order is hidden until it executes, which shows as market side 0 or as fix
    // status E. A net quantity order is hidden in the same way even when its stage is that of an
    // entry. The last case is an entry order hidden by its contingency type together with its
    // working indicator.
    const struct {
        Fields fields;
        bool isVisible;
    } cases[] = {
        {{{"stage", "O"}, {"side", 1}}, true},
        {{{"stage", "C"}, {"side", 0}}, true},
        {{{"stage", "C"}, {"side", 1}}, false},
        {{{"stage", "C"}, {"side", 1}, {"fixStatus", "E"}}, true},
        {{{"stage", "O"}, {"side", 1}, {"netQuantityFlag", "Y"}}, false},
        {{{"stage", "O"}, {"side", 0}, {"netQuantityFlag", "Y"}}, true},
        {{{"stage", "O"}, {"side", 1}, {"contingencyType", 3}, {"workingIndicator", "N"}}, false},
    };
    for (auto& expected : cases) {
        // The rows never enter the table, so the filter has to judge by the fields of the row
        // alone. The pointer difference prints the index of the failing case.
        EXPECT_EQ(DefaultOrdersFilter().isRowVisible(*make(table<OrdersTable>(), expected.fields)),
                  expected.isVisible)
            << &expected - cases;
    }
}

// Either feature is enough for the stop and limit columns, whereas a column bound to one feature
// follows that one alone. The statuses change after the filter was built, so it must answer from
// the present status.
TEST_F(OrdersTableTest, showsStopColumnsForEitherSortOfStops) {
    model.applyTradingProperties(UserKind::Trader);
    auto access = model.properties().featureAccess();
    OrderAccessColumnFilter filter(access);
    filter.bindColumnToFeature("stopMove", Feature::ShowStopLimit);
    access->setStatus(Feature::ShowStopLimit, FeatureStatus::Hidden);
    access->setStatus(Feature::ShowELS, FeatureStatus::Enabled);
    EXPECT_TRUE(filter.isVisible("stop") && filter.isVisible("limit") && !filter.isVisible("stopMove"));
    access->setStatus(Feature::ShowELS, FeatureStatus::Disabled);
    EXPECT_FALSE(filter.isVisible("stop") || filter.isVisible("limit"));
}

TEST_F(OrdersTableTest, fillsRowsFromXml) {
    // The time is one run of digits, read as 03, 04, 2026, 11, 22 and 33. The shown text drops the
    // seconds and the first leading zero. No offer with id 7 exists, so the five decimals of the
    // rate do not come from an instrument.
    auto element = base::XmlNode::parse(
        R"(<OrderMsg OfferId="7" OrderId="11" AccountId="A" TradeId="T" Status="N" Time="03042026112233" Side="B" Stage="O"
            MarketSide="1" Lots="5" Rate="1.2345" TrailingStep="1" OCOBulkId="9" PegOffset="-12.5" PegBaseType="1"/>)");
    auto order = std::static_pointer_cast<Order>(table<OrdersTable>().addRowFromXML(**element));
    EXPECT_EQ(order->getString("time"), "3/04/2026 11:22");
    EXPECT_EQ(order->getString("rate"), "1.23450");
    EXPECT_EQ(order->pegOffset(), -12.5);
    EXPECT_EQ(order->ocoBulkId(), 9);
    order->setExpireDate(order->time());
    // The second message carries nothing but the id. The expiry date that is missing from it stays
    // as it was, but the missing peg base type is reset from 1 to Undefined.
    auto update = base::XmlNode::parse(R"(<OrderMsg OrderId="11"/>)");
    table<OrdersTable>().fillRow(**update, order);
    EXPECT_EQ(order->expireDate(), base::CivilTime::of(2026, 3, 4, 11, 22, 33));
    EXPECT_EQ(order->pegBaseType(), PegBaseType::Undefined);
}

}  // namespace model
