/*
 * Checks the groups of tables in a model: the main group, and others that copy its rows by
 * account, by date or after the latest trade. A group takes what the main tables hold when it is
 * created, and shares the server brackets until it is removed. The plain tables keep trading rules
 * out of the row counts.
 */
#include "model/tables/TableGroup.h"

#include "ModelFixture.h"
#include "PlainTable.h"
#include "model/commands/Parties.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ColumnFilterChain.h"
#include "model/tables/ECNDateFilterGroup.h"
#include "model/tables/ECNZeroOutGroup.h"

namespace model {

namespace {

class TableGroupTest : public ModelFixture {
protected:
    TableGroupTest() : ModelFixture(PlainTable::create) {}

    static PlainTable& plain(Table* table) { return static_cast<PlainTable&>(*table); }

    ITableGroupManager& groups = model.tableGroupManager();
};

}  // namespace

TEST_F(TableGroupTest, hasItsTablesInTheirOrder) {
    EXPECT_EQ(model.mainGroup().tables().size(), 11u);
    EXPECT_EQ(model.summaryECN(), nullptr);
    EXPECT_EQ(groups.createAccountDetails("A")->getTable(TableType::Messages), nullptr);
    // Set before the second model is made, whose list has 12 tables instead of 11: ecn_summary
    // comes in before summary.
    Parties::instance().isECNExecution = true;
    FXDataModel ecn(loop, PlainTable::create);
    std::string order;
    for (auto& table : ecn.mainGroup().tables()) order += std::string(typeName(table->type())) + " ";
    EXPECT_EQ(order,
              "offers accounts openPositions closedPositions orders messages ecn_summary summary ocoOrders "
              "leverageProfiles ecnOrders actions ");
}

TEST_F(TableGroupTest, anAccountGroupCopiesWhatBelongsToTheAccount) {
    for (auto table :
         {model.offers(), model.accounts(), model.openPositions(), model.orders(), model.summaries()}) {
        // The name is also the accountId, so the group for "A" takes one of these two rows from a
        // table, but both from the offers.
        plain(table).add("A");
        plain(table).add("B");
    }
    // Status and filter are set first because the group takes them over when it is created; the
    // filter is the same object, not a copy.
    model.offers()->setStatus(TableStatus::Loading);
    model.offers()->setColumnFilter(std::make_shared<ColumnFilterChain>());
    auto group = groups.createAccountDetails("A");
    EXPECT_EQ(group->offers()->rowCount(), 2u);
    EXPECT_EQ(group->accounts()->rowCount(), 1u);
    EXPECT_EQ(group->openPositions()->rowCount(), 1u);
    EXPECT_EQ(group->orders()->rowCount(), 1u);
    EXPECT_EQ(group->summary()->rowCount(), 0u);  // makes its rows from the positions
    EXPECT_EQ(group->offers()->status(), TableStatus::Loading);
    EXPECT_EQ(group->summary()->status(), TableStatus::Ready);
    EXPECT_EQ(group->offers()->columnFilter(), model.offers()->columnFilter());

    model.onBeforeServerUpdate();
    model.onAfterServerUpdate();
    groups.removeGroup(group.get());
    // Removing twice changes nothing. The group lives on through the pointer but misses the next
    // bracket and, below, the clearing.
    groups.removeGroup(group.get());
    model.onAfterServerUpdate();
    EXPECT_EQ(plain(group->offers()).hooks, (std::vector<std::string>{"before", "after"}));
    EXPECT_EQ(plain(model.offers()).hooks, (std::vector<std::string>{"before", "after", "after"}));
    model.clearTables();
    EXPECT_EQ(model.offers()->rowCount(), 0u);
    EXPECT_EQ(group->offers()->rowCount(), 2u);
}

TEST_F(TableGroupTest, aZeroOutGroupBeginsAfterTheLatestTrade) {
    auto ten = base::CivilTime::of(2026, 1, 5, 10);
    plain(model.openPositions()).add("A")->setTime(ten);
    plain(model.orders()).add("A")->setTime(ten + std::chrono::minutes(5));
    plain(model.orders()).add("B");  // without a date
    plain(model.offers()).add("A")->setTime(ten);
    auto group = groups.createZeroOutGroup("EUR/USD");
    // The latest trade is the order at 10:05, and 300'001 ms after 10:00 is one millisecond past
    // it. Both dated trades fall out, the undated order stays, and the offer is copied in spite of
    // its time.
    EXPECT_EQ(group->zeroDate(), ten + std::chrono::milliseconds(300'001));
    EXPECT_EQ(group->openPositions()->rowCount(), 0u);
    EXPECT_EQ(group->orders()->rowCount(), 1u);
    EXPECT_EQ(group->offers()->rowCount(), 1u);
    // With false neither order is copied, not even the undated one; with true both are.
    EXPECT_EQ(groups.createECNDateFilterGroup(TableGroup::TYPE_ECN_ORDERS_DATE, false)->orders()->rowCount(), 0u);
    EXPECT_EQ(groups.createECNDateFilterGroup(TableGroup::TYPE_ECN_ORDERS_DATE, true)->orders()->rowCount(), 2u);
}

TEST_F(TableGroupTest, aRowMayOutliveItsGroup) {
    plain(model.offers()).add("A", 42);
    auto group = groups.createAccountDetails("A");
    auto row = group->offers()->getRow(0);
    groups.removeGroup(group.get());
    group.reset();
    // A number gets its text through the table's column, so the table must still be there for the
    // row to read.
    EXPECT_EQ(row->getString("number"), "42");
    Heard heard;
    row->table().rows().addListener(&heard);
    row->fireRowChanged();
    EXPECT_EQ(heard.text, "*A");
}

}  // namespace model
