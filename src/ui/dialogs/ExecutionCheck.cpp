/*
 * Works out what became of an order that has left the order table by looking for its traces among
 * the open and closed positions. `add` queues a snapshot of the order with a deadline and starts a
 * repeating timer, whose ticks run `check`. That judges the queued entries with `outcomeNow`,
 * reports those that are filled or overdue, and keeps the rest; the timer ends when none is left.
 * `isExecuted` puts the same question once, without waiting.
 */
#include "ui/dialogs/ExecutionCheck.h"

#include <algorithm>

#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "model/account/Account.h"
#include "model/order/Order.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

constexpr std::chrono::milliseconds executionCheckPeriod{100};

// An empty id matches nothing, so an order without a trade id cannot be paired with a row whose
// field is blank.
bool isIn(const model::Table* table, std::string_view field, const std::string& id) {
    return table && !id.empty() && table->findRow(field, id);
}

// Closed positions do not name the order that closed them.
bool hasClosedSomething(const ExecutionCheck::RemovedOrder& order, const model::FXDataModel& model) {
    return std::ranges::any_of(model.closedPositions()->rows().all(), [&](const auto& closed) {
        if (closed->getInt("offerId") != order.offerId || closed->getString("accountId") != order.accountId)
            return false;
        // A missing time on either side counts as a match, which leads to `unknown` rather than to
        // a claim that nothing was traded.
        const auto closeTime = closed->getDate("closeTime");
        return !closeTime || !order.time || *closeTime >= *order.time;
    });
}

}  // namespace

// `mayClosePositions` reads `opensPosition`, so that member must stay declared before it. An
// opening order that is not net gives true and false on an account whose "hedging" is "Y"; a net
// order gives false and true.
ExecutionCheck::RemovedOrder::RemovedOrder(const model::Order& order)
    : id(order.orderId()),
      tradeId(order.tradeId()),
      accountId(order.accountId()),
      symbol(order.currency()),
      offerId(order.offerId()),
      time(order.time()),
      isNet(order.isNetQuantity()),
      opensPosition(order.isOpeningOrder() && !order.isNetQuantity()),
      mayClosePositions(!opensPosition || !order.account() || order.account()->getString("hedging") != "Y"),
      wasExecuting(order.status() == model::OrderStatus::EXECUTING ||
                   order.status() == model::OrderStatus::EXECUTED) {}

ExecutionCheck::Outcome ExecutionCheck::outcomeNow(const RemovedOrder& order, const model::FXDataModel& model) {
    const bool hasPosition = isIn(model.openPositions(), "tradeId", order.tradeId) ||
                             isIn(model.openPositions(), "openOrderId", order.id) ||
                             isIn(model.closedPositions(), "tradeId", order.tradeId);
    // A position that is found proves a fill only for an order that opens one; for the others the
    // best answer is `unknown`.
    if (order.opensPosition && hasPosition) return Outcome::filled;
    return order.mayClosePositions && hasClosedSomething(order, model) ? Outcome::unknown : Outcome::nothingTraded;
}

bool isExecuted(const base::Item& order) {
    // The cast is to a reference, so an item that is not an order throws `std::bad_cast`.
    const auto& removed = dynamic_cast<const model::Order&>(order);
    const ExecutionCheck::RemovedOrder row(removed);
    return row.wasExecuting ||
           ExecutionCheck::outcomeNow(row, removed.table().dataModel()) == ExecutionCheck::Outcome::filled;
}

void ExecutionCheck::add(RemovedOrder order) {
    auto& loop = mSession.dataModel().loop();
    mEntries.push_back({std::move(order), loop.now() + patience});
    if (!mTimer) mTimer = loop.every(executionCheckPeriod, [this] { check(); });
}

void ExecutionCheck::cancel() {
    mEntries.clear();
    mTimer.end();
}

void ExecutionCheck::check() {
    const auto& model = mSession.dataModel();
    // Entries stay queued while the tables are out of date, but their deadlines run on, so an
    // overdue one is reported at the first tick that gets past this.
    if (!isTableCurrent(mSession, *model.openPositions()) || !isTableCurrent(mSession, *model.closedPositions()))
        return;
    const bool isComplete =
        isTableComplete(mSession, *model.openPositions()) && isTableComplete(mSession, *model.closedPositions());
    // The list is emptied before the walk, so a report that calls `add` appends to the new list
    // and not to the one being iterated.
    for (auto& entry : std::exchange(mEntries, {})) {
        auto outcome = outcomeNow(entry.order, model);
        // In a table that is not fully loaded, a missing row does not prove that there was no
        // trade.
        if (outcome == Outcome::nothingTraded && !isComplete) outcome = Outcome::unknown;
        // Only `filled` is final before the deadline. An order added at 5000 ms whose position
        // arrives at 5250 is reported at about 5300; without a position it waits until 6000.
        if (outcome == Outcome::filled || model.loop().now() >= entry.deadline)
            mReport(entry.order, outcome);
        else
            mEntries.push_back(std::move(entry));
    }
    if (mEntries.empty()) mTimer.end();
}

}  // namespace ui
