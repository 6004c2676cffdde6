/*
 * Checks what a table adds to its collection of rows: hooks for upkeep, searches by field, links
 * between master and dependent rows, and notices of a new status or filter. Hooks and row notices
 * have a fixed order, which HookedTable shows by writing into the listener's text. Links can be
 * made from either side, so either row may come first.
 */
#include "model/tables/Table.h"

#include "ModelFixture.h"
#include "PlainTable.h"

namespace model {

namespace {

class TableTest : public ModelFixture {
protected:
    TableTest() : ModelFixture(PlainTable::create) { table.rows().addListener(&heard); }
    // heard is destroyed before the model and its tables, so the table must let go of it here.
    ~TableTest() override { table.rows().removeListener(&heard); }

    PlainTable& table = static_cast<PlainTable&>(*model.offers());
    Heard heard;
};

// Writes its hooks into the same text as the listener.
struct HookedTable : PlainTable {
    HookedTable(TableGroup& group, FXDataModel& model, Heard& heard)
        : PlainTable(TableType::Offers, group, model), log(heard) {}
    // Called here because a virtual call made from a base class's destructor no longer reaches
    // this class.
    ~HookedTable() override { close(); }

    void onRowAdded(const RowRef& row) override {
        log.text += "bind ";
        // Raised before the row is announced, yet heard after it: +a, then *a. Of the two blanks
        // after "bind", one is from the line above and one is the separator that Heard writes.
        tableRows().update(row);
    }
    void onRowChanged(const RowRef&) override { log.text += " recalculate"; }
    void onRowRemoved(const RowRef&) override { log.text += " unbind"; }

    Heard& log;
};

}  // namespace

TEST_F(TableTest, hooksAndNoticesKeepTheirOrder) {
    auto hooked = std::make_shared<HookedTable>(model.mainGroup(), model, heard);
    hooked->rows().addListener(&heard);
    auto row = hooked->add("a");
    EXPECT_EQ(heard.text, "bind  +a *a");
    heard.text.clear();
    hooked->finishRowUpdate(row);
    EXPECT_EQ(heard.text, " recalculate *a");
    heard.text.clear();
    // On removal the order turns round: listeners hear of it first, then the hook unbinds.
    hooked->removeAll();
    EXPECT_EQ(heard.text, "-a unbind");
}

TEST_F(TableTest, findsRowsByLooseEqualityInTheirOrder) {
    auto first = table.add("a", 12);
    auto second = table.add("a", 0);
    EXPECT_EQ(table.findRow("number", "12"), first);
    EXPECT_EQ(table.findRow("name", "a"), first);
    EXPECT_EQ(table.findRow("number", ""), second);  // the empty text reads as 0
    EXPECT_EQ(table.findRow("number", 13), nullptr);
    // A search for null doesn't match rows that lack the field.
    EXPECT_EQ(table.findRow("unknown", nullptr), nullptr);
    std::vector<RowRef> found;
    table.findRows("name", "a", found);
    EXPECT_EQ(found, (std::vector<RowRef>{first, second}));
}

TEST_F(TableTest, bindsRowsInWhateverOrderTheyCome) {
    auto& masters = static_cast<PlainTable&>(*model.accounts());
    auto early = table.add("early", 7);
    auto master = masters.add("master", 7);
    // early was there before the master, so the master looks for rows with its number 7. late
    // comes afterwards and looks for its master; stranger, with 8, finds none.
    PlainTable::bindMasterToDependent(table, master, "number", "dependents", "master");
    auto late = table.add("late", 7);
    PlainTable::bindDependentToMaster(masters, late, "number", "dependents", "master");
    auto stranger = table.add("stranger", 8);
    PlainTable::bindDependentToMaster(masters, stranger, "number", "dependents", "master");

    EXPECT_EQ(master->dependents().all(), (std::vector<RowRef>{early, late}));
    EXPECT_EQ(early->master(), master);
    EXPECT_EQ(stranger->master(), nullptr);
    PlainTable::unbindMasterFromDependent(master, "dependents", "master");
    EXPECT_EQ(late->master(), nullptr);
    EXPECT_TRUE(master->dependents().empty());
    late->setMaster(master);  // a link of a removed row must not outlive the group either
    PlainTable::bindMasterToDependent(table, master, "number", "dependents", "master");
    masters.removeRow(master);
}

TEST_F(TableTest, announcesStatusAndFilter) {
    int statusChanges = 0, filterChanges = 0;
    auto status = table.subscribe(tableStatusChange, [&](auto&) { ++statusChanges; });
    auto filter = table.subscribe(columnFilterChanged, [&](auto&) { ++filterChanges; });
    table.setStatus(TableStatus::Loading);
    table.setStatus(TableStatus::Loading);
    table.setColumnFilter(nullptr);
    // A status that stays the same is told once, but a filter is told both times, even when
    // nothing differs.
    table.setColumnFilter(nullptr);
    EXPECT_EQ(statusChanges, 1);
    EXPECT_EQ(filterChanges, 2);
}

}  // namespace model
