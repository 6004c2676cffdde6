/*
 * Checks how a collection tells its listeners of added, updated and removed rows. Notices go out
 * at once, or wait in a queue while updates are suspended and leave in order afterwards. Some
 * tests change the listeners, the rows or the collection itself from inside a notice. Heard writes
 * notices down as text, and Does runs a function for them.
 */
#include "model/rows/RowsCollection.h"

#include <functional>

#include "ModelFixture.h"
#include "PlainTable.h"

namespace model {

namespace {

class RowsCollectionTest : public ModelFixture {
protected:
    RowsCollectionTest() : ModelFixture(PlainTable::create) {}

    RowRef row(std::string_view name) {
        auto result = model.offers()->createRow();
        result->setObject("name", name);
        return result;
    }

    RowRef a = row("a"), b = row("b"), c = row("c");
    Heard heard;
    RowsCollection rows;
};

struct Does : IRowsCollectionListener {
    // Must be set before a notice arrives, as calling an empty std::function throws.
    std::function<void()> call;
    void onRowAdded(const RowRef&) override { call(); }
    void onRowUpdate(const RowRef&) override { call(); }
    void onRowRemoved(const RowRef&) override { call(); }
};

}  // namespace

TEST_F(RowsCollectionTest, tellsChangesAtOnceOrWhenTheOutermostSuspensionEnds) {
    rows.addListener(&heard);
    rows.add(b);
    rows.addAt(a, 0);
    rows.update(b);
    EXPECT_EQ(heard.text, "+b +a *b");
    EXPECT_EQ(rows.getRow(0), a);
    EXPECT_EQ(rows.getRow(2), nullptr);
    EXPECT_EQ(rows.getRowIndex(c.get()), -1);

    heard.text.clear();
    rows.suspendUpdates();
    rows.suspendUpdates();
    rows.update(b);
    rows.add(c);
    // b is already waiting, so this adds no second notice, and b keeps its first place: *b comes
    // before +c.
    rows.update(b);
    rows.update(a);
    rows.remove(a);
    rows.resumeUpdates();
    EXPECT_EQ(heard.text, "");
    rows.resumeUpdates();
    EXPECT_EQ(heard.text, "*b +c *a -a");
    EXPECT_FALSE(b->isMarkedForUpdate());
    rows.resumeUpdates();  // one too many changes nothing
    EXPECT_FALSE(rows.updatesSuspended());

    heard.text.clear();
    rows.clear();
    EXPECT_EQ(heard.text, "-b -c");
}

TEST_F(RowsCollectionTest, forgetsWhatHappenedWhileNobodyListened) {
    rows.add(a);
    rows.suspendUpdates();
    // With no listener the update is neither queued nor marked, so the listener added next hears
    // nothing of a.
    rows.update(a);
    EXPECT_FALSE(a->isMarkedForUpdate());
    rows.addListener(&heard);
    rows.raiseEvent({RowsEvent::ADD, c});  // about a row that isn't here
    rows.resumeUpdates();
    EXPECT_EQ(heard.text, "+c");
}

TEST_F(RowsCollectionTest, listenersMayChangeEverythingFromInsideANotice) {
    Does meddler;
    bool meddled = false;
    Heard late;
    meddler.call = [&] {
        if (std::exchange(meddled, true)) return;
        rows.removeListener(&meddler);
        rows.addListener(&late);
        rows.add(c);
        rows.suspendUpdates();  // and resumes again, while the queue is on its way
        rows.update(a);
        rows.resumeUpdates();
    };
    rows.addListener(&meddler);
    rows.addListener(&heard);
    rows.suspendUpdates();
    rows.add(a);
    rows.add(b);
    rows.resumeUpdates();
    // Meddler gets +a before heard does. Inside that call +c goes out at once, and the inner
    // resume sends the waiting +b and the new *a. Only then does +a reach heard. late joined
    // during +a and doesn't get it.
    EXPECT_EQ(heard.text, "+c +b *a +a");
    EXPECT_EQ(late.text, "+c +b *a");
}

TEST_F(RowsCollectionTest, aSubscriptionEndsWithItsHandle) {
    auto doomed = std::make_unique<RowsCollection>();
    Does once;
    auto first = doomed->subscribe(once);
    once.call = [&] { first.end(); };
    auto second = doomed->subscribe(heard);
    doomed->add(a);
    EXPECT_FALSE(first);
    // For a moment two handles exist for the same listener. The end of the old one must not cut
    // off the new one, and b is heard once.
    second = doomed->subscribe(heard);  // the old handle ends after the new one has begun
    once.call = [] { ADD_FAILURE() << "notified after its end"; };
    doomed->add(b);
    EXPECT_EQ(heard.text, "+a +b");
    doomed.reset();
    second.end();
}

TEST_F(RowsCollectionTest, aListenerMayDestroyTheCollection) {
    auto doomed = std::make_unique<RowsCollection>();
    Does killer;
    killer.call = [&] { doomed.reset(); };
    doomed->addListener(&killer);
    doomed->addListener(&heard);
    doomed->suspendUpdates();
    doomed->add(a);
    doomed->update(b);
    doomed->resumeUpdates();
    EXPECT_EQ(doomed, nullptr);
    // b's update was still waiting when the notice for a destroyed the collection. The row
    // survives, so its mark has to be cleared all the same.
    EXPECT_FALSE(b->isMarkedForUpdate());
}

}  // namespace model
