/*
 * Checks the views that show a table's rows: what a filter lets through, when updates are told,
 * how a total is kept and how a view is shared. Changes run from the table to the view, and from
 * its list to listen(), which writes them down as text for take() to hand over and empty. Time
 * passes by loop.advance(), so waiting updates come out at a known moment.
 */
#include "model/view/TableViewManager.h"

#include "ModelFixture.h"
#include "PlainTable.h"
#include "model/tables/AccountTableGroup.h"
#include "model/view/ITableView.h"

namespace model {

namespace {

struct SubscribedFilter : IRowsFilter {
    bool isRowVisible(const Row& row) const override { return row.getBoolean("subscribed"); }
    bool isStaticVisibility() const override { return isStatic; }
    bool isStatic = false;
};

class TableViewTest : public ModelFixture {
protected:
    TableViewTest() : ModelFixture(PlainTable::create) {}

    // Writes each notice as its kind, first position and items: "+0a", "*1b,a", "-0a", "!" for a refresh.
    void listen(const std::shared_ptr<ITableView>& view) {
        subscription = view->rows()->subscribe(base::collectionChange, [this](base::ListEvent& event) {
            // Indexed by the number of the change, so the signs must stand in the order of that
            // enum.
            static constexpr std::string_view signs = "+-><*!0";
            heard += signs[static_cast<std::size_t>(event.change)];
            if (!event.items.empty()) heard += std::to_string(event.position);
            for (const auto& item : event.items) {
                const auto name = item->get("name").toText();
                heard += (item == event.items.front() ? "" : ",") + (name.empty() ? "total" : name);
            }
            heard += ' ';
        });
    }
    std::string take() { return std::exchange(heard, {}); }
    void update(const RowRef& row) { table.finishRowUpdate(row); }

    PlainTable& table = static_cast<PlainTable&>(*model.offers());
    TableViewManager& views = model.viewManager();
    std::shared_ptr<SubscribedFilter> filter = std::make_shared<SubscribedFilter>();
    std::string heard;
    // Declared after heard so that it is destroyed first; its callback writes there.
    base::Subscription subscription;
};

}  // namespace

TEST_F(TableViewTest, showsWhatItsFilterLetsThrough) {
    auto a = table.add("a");
    auto view = views.createView(table, filter, false);
    listen(view);
    auto b = table.add("b");
    a->setSubscribed(false);
    update(a);
    update(b);
    // a is hidden already, so this tells nothing. Shown again, it goes to the end at 1, not back
    // to its place before b.
    update(a);
    a->setSubscribed(true);
    update(a);
    table.removeRow(b);
    EXPECT_EQ(take(), "+1b -0a *0b +1a -0b ");

    filter->isStatic = true;  // from now on only a new filtering changes what is shown
    a->setSubscribed(false);
    update(a);
    EXPECT_EQ(view->rows()->length(), 1u);
    views.update(TableType::Orders);
    EXPECT_EQ(take(), "");
    views.update(TableType::Offers);
    EXPECT_EQ(take(), "-0a ! ");

    views.removeView(view);
    EXPECT_EQ(view->rows(), nullptr);
    table.add("c");
}

TEST_F(TableViewTest, tellsEachUpdatedRowOnceInAPeriod) {
    using namespace std::chrono_literals;
    auto a = table.add("a"), b = table.add("b");
    auto view = views.createDefaultView(table);
    view->setUpdatePeriod(1000ms);
    listen(view);
    update(b);
    update(a);
    update(b);
    // The removal doesn't wait for the period, and a's waiting update goes with it. b, updated
    // twice, is told once at its new position 0.
    table.removeRow(a);
    EXPECT_EQ(take(), "-0a ");
    loop.advance(1000ms);
    EXPECT_EQ(take(), "*0b ");

    view->suspendUpdates();
    view->suspendUpdates();
    update(b);
    loop.advance(5000ms);
    EXPECT_EQ(take(), "");
    // One resume is enough after two suspensions: unlike in RowsCollection, they aren't counted.
    view->resumeUpdates();
    EXPECT_EQ(take(), "*0b ");
    view->setUpdatePeriod(0ms);
    update(b);
    EXPECT_EQ(take(), "*0b ");

    auto c = table.add("c");
    view->setUpdatePeriod(1000ms);
    update(c);
    update(b);
    loop.advance(1000ms);
    // The position is that of the first item: c stands at 1, b at 0.
    EXPECT_EQ(take(), "+1c *1c,b ");  // in one notice, since each costs a search for the row's place
}

TEST_F(TableViewTest, keepsATotalRowVisibleOrNot) {
    auto view = views.createView(table, filter, true);
    listen(view);
    auto a = table.add("a", 0, 2);
    auto b = table.add("b", 0, 3);
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 5);
    EXPECT_EQ(view->rows()->length(), 3u);
    a->setRate(4);
    update(a);
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 7);
    table.removeRow(a);
    table.removeRow(b);
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 0);
    // The total row counted as a row above, 3 for two, but it leaves with the last of them.
    EXPECT_TRUE(view->rows()->empty());

    // With false the total stays outside the list and is told with position -1.
    view->createTotalRow(false);
    take();
    view->suspendUpdates();
    auto c = table.add("c", 0, 1);
    c->setRate(9);
    update(c);
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 1);  // waits for the resume
    // No period is set here, so *0c is told even while suspended; only the total waits.
    EXPECT_EQ(take(), "+0c *-1total *0c ");
    view->resumeUpdates();
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 9);
    EXPECT_EQ(take(), "*-1total ");
}

TEST_F(TableViewTest, aRowMayLeaveAndComeBackWhileItsUpdateWaits) {
    using namespace std::chrono_literals;
    auto view = views.createView(table, filter, true);
    view->createTotalRow(false);
    view->setUpdatePeriod(1000ms);
    const std::vector rows{table.add("a", 0, 1), table.add("b", 0, 2), table.add("c", 0, 3), table.add("d", 0, 4)};
    for (const auto& row : rows) {
        row->setRate(row->rate() * 10);
        update(row);
    }
    table.removeRow(rows[0]);
    // 20 + 30 + 40: the new rates of the remaining rows are in, though their notices still wait.
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 90);
    rows[2]->setRate(50);
    update(rows[2]);
    table.removeRow(rows[1]);
    // 30 + 40: c still counts with 30 though its rate is 50 by now. Taking c out next must
    // subtract 30 too, or the total would be 20 instead of 40.
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 70);  // as it was counted last
    table.removeRow(rows[2]);
    EXPECT_EQ(view->totalRow()->getNumber("rate"), 40);

    table.addRow(rows[1]);
    update(rows[1]);
    listen(view);
    loop.advance(1000ms);
    // b came back behind d, so d is at 0 and b at 1. a and c have gone and aren't told.
    EXPECT_EQ(take(), "*1b,d *-1total ");
}

TEST_F(TableViewTest, sharesOneViewOfEachTable) {
    auto view = views.getSharedView(table);
    EXPECT_EQ(views.getSharedView(table), view);
    auto group = model.tableGroupManager().createAccountDetails("a");
    EXPECT_NE(views.getSharedView(*group->offers()), view);
    // Two calls of getSharedView() took this view, so it follows the table until the second
    // release.
    views.releaseSharedView(view);
    table.add("a");
    EXPECT_EQ(view->rows()->length(), 1u);
    views.releaseSharedView(view);
    EXPECT_EQ(view->source(), nullptr);
    // The old view is still held here, so a new one can't have its address by chance.
    EXPECT_NE(views.getSharedView(table), view);
}

}  // namespace model
