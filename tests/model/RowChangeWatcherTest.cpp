/*
 * Checks the watchers that call back when a row, or one of its fields, changes. They react to
 * finishRowUpdate() on the row's table, not to the setters, and a watch on a field also compares
 * its value with the last one. The second row shows that updates of others are ignored.
 */
#include "model/binding/RowChangeWatcher.h"

#include <cmath>

#include "ModelFixture.h"
#include "PlainTable.h"

namespace model {

namespace {

class RowChangeWatcherTest : public ModelFixture {
protected:
    RowChangeWatcherTest() : ModelFixture(PlainTable::create) {}

    PlainTable& table = static_cast<PlainTable&>(*model.offers());
    std::shared_ptr<PlainRow> row = table.add("a", 1, 1.5), other = table.add("b");
    int calls = 0;
};

}  // namespace

TEST_F(RowChangeWatcherTest, followsARowAsItsTableAnnouncesIt) {
    auto watcher = RowChangeWatcher::watchRow(row, [this] { ++calls; });
    table.finishRowUpdate(row);
    table.finishRowUpdate(other);
    table.tableRows().suspendUpdates();
    // The two updates made while suspended arrive as one, so the count is 1 from before and 1 from
    // here.
    table.finishRowUpdate(row);
    table.finishRowUpdate(row);
    table.tableRows().resumeUpdates();
    EXPECT_EQ(calls, 2);
    watcher->unwatch();
    EXPECT_FALSE(watcher->isWatching());
    table.finishRowUpdate(row);
    EXPECT_EQ(calls, 2);
}

TEST_F(RowChangeWatcherTest, followsOneField) {
    std::string text;
    // Writes the text at once, before an update; the watch below first calls when the rate
    // changes.
    auto binding = RowChangeWatcher::bindProperty([&](auto& written) { text = written; }, row, "rate");
    auto watcher = RowChangeWatcher::watch(row, "rate", [this] { ++calls; });
    EXPECT_EQ(text, "1.50000");
    row->setNumber(2);
    table.finishRowUpdate(row);
    EXPECT_EQ(calls, 0);
    row->setRate(1.6);
    table.finishRowUpdate(row);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(text, "1.60000");
    row->setRate(std::nan(""));  // differs from everything, itself included
    table.finishRowUpdate(row);
    table.finishRowUpdate(row);
    EXPECT_EQ(calls, 3);
}

TEST_F(RowChangeWatcherTest, mayBeReplacedInsideItsOwnCall) {
    std::shared_ptr<RowChangeWatcher> watcher;
    // The callback assigns to the variable that holds the running watcher, so that watcher loses
    // its holder in the middle of its own call.
    watcher = RowChangeWatcher::watch(row, "number",
                                      [&] { watcher = RowChangeWatcher::watchRow(other, [this] { ++calls; }); });
    row->setNumber(5);
    table.finishRowUpdate(row);
    table.finishRowUpdate(other);
    EXPECT_EQ(calls, 1);
}

}  // namespace model
