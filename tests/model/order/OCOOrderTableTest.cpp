/*
 * Checks the table that groups entry orders by their ocoBulkId. The tests change just the orders;
 * the groups must appear, take in or lose orders and vanish as a result. Listeners of the table
 * hear of the member orders as well as of the groups, which a view has to tell apart.
 */
#include "model/order/OCOOrderTable.h"

#include "model/order/TradingFixture.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace model {

class OCOOrderTableTest : public TradingFixture {
protected:
    // Each order gets an account named after it, so a group shows which order its account came
    // from.
    OrderRef entry(const char* id, int bulkId, int contingency = ContingencyType::OCO) {
        return putOrder({{"orderId", id},
                         {"accountId", std::string("of ") + id},
                         {"stage", "O"},
                         {"side", 1},
                         {"ocoBulkId", bulkId},
                         {"contingencyType", contingency}});
    }
    // "7:E1,E2 9:E3"
    std::string groups() {
        std::string text;
        for (auto& row : table<OCOOrderTable>().rows().all()) {
            text += (text.empty() ? "" : " ") + row->getString("ocoBulkId") + ":";
            // The cast relies on this table holding OCOOrder rows and nothing else.
            for (auto& order : static_cast<OCOOrder&>(*row).childRows().all()) text += order->getString("orderId");
        }
        return text;
    }
};

TEST_F(OCOOrderTableTest, groupsFollowTheirOrders) {
    auto first = entry("a", 7, ContingencyType::OTO);
    auto second = entry("b", 7, ContingencyType::Undefined);
    // A bulk id of 0 makes no group, and the order of stage "C" below doesn't join group 7.
    entry("c", 0);
    putOrder({{"stage", "C"}, {"side", 1}, {"ocoBulkId", 7}});
    EXPECT_EQ(groups(), "7:ab");
    // The first order gave the group its kind and account, and the undefined kind of the second
    // must not overwrite it.
    EXPECT_EQ(second->ocoOrder()->contingencyType(), ContingencyType::OTO);
    EXPECT_EQ(second->ocoOrder()->accountId(), "of a");
    change(first, {{"ocoBulkId", 9}});
    EXPECT_EQ(groups(), "7:b 9:a");
    change(first, {{"stage", "C"}});  // stays where it is
    EXPECT_EQ(groups(), "7:b 9:a");
    // The last order of group 7 leaves, and the group goes with it.
    table<OrdersTable>().removeRow(second);
    EXPECT_EQ(groups(), "9:a");
}

TEST_F(OCOOrderTableTest, aViewListsOnlyGroupsAlsoAfterAnOrderChanged) {
    const auto view = model.viewManager().createDefaultView(table<OCOOrderTable>());
    const auto order =
        putOrder({{"offerId", add("EUR/USD")->offerId()}, {"stage", "O"}, {"side", 1}, {"ocoBulkId", 7}});
    // The change makes the table report an order to the view, which must not list it as a row
    // beside the group.
    change(order, {{"rate", 1.1}});
    EXPECT_EQ(view->rows()->length(), 1u);
    table<OrdersTable>().removeRow(order);
    EXPECT_EQ(view->rows()->length(), 0u);
}

// The orders aren't rows of this table, and yet its listeners hear of them.
TEST_F(OCOOrderTableTest, tellsOfOrdersThatJoinChangeAndLeave) {
    class Listener final : public IRowsCollectionListener {
    public:
        std::string text;
        void onRowAdded(const RowRef& row) override { note("+", row); }
        void onRowUpdate(const RowRef& row) override { note("", row); }
        void onRowRemoved(const RowRef& row) override { note("-", row); }

    private:
        void note(const char* what, const RowRef& row) {
            // Only orders have an orderId here, so a group is noted by its bulk id.
            text += what + (row->has("orderId") ? row->getString("orderId") : row->getString("ocoBulkId")) + " ";
        }
    } heard;
    table<OCOOrderTable>().rows().addListener(&heard);
    auto order = entry("a", 7);
    // The group is added before its order joins, and then reports its own change. On removal the
    // order leaves first, so listeners don't see an order without its group.
    EXPECT_EQ(heard.text, "+7 +a 7 ");
    heard.text.clear();
    change(order, {{"rate", 1.1}});
    EXPECT_EQ(heard.text, "a 7 ");
    heard.text.clear();
    table<OrdersTable>().removeRow(order);
    EXPECT_EQ(heard.text, "-a -7 ");
    // The listener is a local object and must be taken off before it goes out of scope.
    table<OCOOrderTable>().rows().removeListener(&heard);
}

}  // namespace model
