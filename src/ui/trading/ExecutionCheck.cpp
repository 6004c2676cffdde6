/*
 * Judges an order by comparing what it could close when last seen with what the position tables
 * show now. A SeenOrder copies the facts of the order; add queues it with a deadline, and one
 * timer for all entries runs check, which reports and drops an entry once it is filled or its time
 * is up. isExecuted judges a removed order at once, without waiting.
 */
#include "ui/trading/ExecutionCheck.h"

#include <algorithm>

#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "model/account/Account.h"
#include "model/order/Order.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

constexpr std::chrono::milliseconds executionCheckPeriod{100};

using SeenOrder = ExecutionCheck::SeenOrder;

// An empty id counts as not found, or it could match a row whose field is empty, too.
bool isIn(const model::Table* table, std::string_view field, const std::string& id) {
    return table && !id.empty() && table->findRow(field, id);
}

bool isOfAccountAndSymbol(const SeenOrder& order, const model::Row& position) {
    return position.getInt("offerId") == order.offerId && position.getString("accountId") == order.accountId;
}

// Counts the lots that the order could close at this moment. An order that names a position counts
// only that one; another one that may close counts the other side in its account and symbol, so a
// buy against sells of 3 and 5 lots gives 8. It runs while a SeenOrder is still being built and
// must not read the member closableLots.
std::int32_t closableLots(const SeenOrder& order, const model::FXDataModel& model) {
    std::int32_t lots = 0;
    for (const auto& position : model.openPositions()->rows().all()) {
        const bool isClosable = order.namesPosition
                                    ? position->getString("tradeId") == order.tradeId
                                    : order.mayClosePositions && isOfAccountAndSymbol(order, *position) &&
                                          position->getBoolean("isBuy") != order.isBuy;
        if (isClosable) lots += position->getInt("lot");
    }
    return lots;
}

// Closed positions do not name the order that closed them, but it was of the other side.
bool hasClosedSomething(const SeenOrder& order, const model::FXDataModel& model) {
    // A missing time on either side counts as a match, because then an earlier closing cannot be
    // ruled out.
    return std::ranges::any_of(model.closedPositions()->rows().all(), [&](const auto& closed) {
        const auto closeTime = closed->getDate("closeTime");
        return isOfAccountAndSymbol(order, *closed) && closed->getBoolean("isBuy") != order.isBuy &&
               (!closeTime || !order.time || *closeTime >= *order.time);
    });
}

}  // namespace

// Members are initialised in the order of their declaration. closableLots is computed from the
// members before it, so it must stay declared after offerId, isBuy, namesPosition and
// mayClosePositions. An opening order without an account is taken as one that may close positions.
SeenOrder::SeenOrder(const model::Order& order)
    : id(order.orderId()),
      tradeId(order.tradeId()),
      accountId(order.accountId()),
      symbol(order.currency()),
      offerId(order.offerId()),
      lots(order.lot()),
      time(order.time()),
      isBuy(order.isBuy()),
      isNet(order.isNetQuantity()),
      opensPosition(order.isOpeningOrder() && !isNet),
      namesPosition(order.isClosingOrder() && !isNet),
      mayClosePositions(!opensPosition || !order.account() || model::netsPositions(*order.account())),
      closableLots(ui::closableLots(*this, order.table().dataModel())),
      wasExecuting(order.status() == model::OrderStatus::EXECUTING ||
                   order.status() == model::OrderStatus::EXECUTED) {}

ExecutionCheck::Outcome ExecutionCheck::outcomeNow(const SeenOrder& order, const model::FXDataModel& model) {
    const bool hasPosition = isIn(model.openPositions(), "tradeId", order.tradeId) ||
                             isIn(model.openPositions(), "openOrderId", order.id) ||
                             isIn(model.closedPositions(), "tradeId", order.tradeId);
    if (order.opensPosition && hasPosition) return Outcome::filled;
    // An order can close no more than was open: 10 lots against 6 are filled once 6 are gone. A
    // net order wants all of them.
    const auto wanted = order.isNet ? order.closableLots : std::min(order.lots, order.closableLots);
    // With 10 lots closable before and 6 now, 4 were closed, which fills an order of 4.
    if (wanted > 0 && order.closableLots - closableLots(order, model) >= wanted) return Outcome::filled;
    // The named position was open and has not shrunk enough, so the closed positions need not be
    // searched for a hint.
    if (order.namesPosition && order.closableLots > 0) return Outcome::nothingTraded;
    return order.mayClosePositions && hasClosedSomething(order, model) ? Outcome::unknown : Outcome::nothingTraded;
}

// A row that is not an order gives false. The lots are counted only now, so the comparison of lots
// shows no difference here, and filled means that an opening order has its position.
bool isExecuted(const model::Row& row) {
    const auto* order = dynamic_cast<const model::Order*>(&row);
    if (!order) return false;
    const SeenOrder removed(*order);
    return removed.wasExecuting ||
           ExecutionCheck::outcomeNow(removed, row.table().dataModel()) == ExecutionCheck::Outcome::filled;
}

void ExecutionCheck::add(SeenOrder order) {
    auto& loop = mSession.dataModel().loop();
    mEntries.push_back({std::move(order), loop.now() + patience});
    // The first entry starts the timer and later ones share it.
    if (!mTimer) mTimer = loop.every(executionCheckPeriod, [this] { check(); });
}

void ExecutionCheck::cancel() {
    mEntries.clear();
    mTimer.end();
}

void ExecutionCheck::check() {
    const auto& model = mSession.dataModel();
    // While a table is not current nothing is decided, and entries wait on even past their
    // deadline.
    if (!isTableCurrent(mSession, *model.openPositions()) || !isTableCurrent(mSession, *model.closedPositions()))
        return;
    const bool isComplete =
        isTableComplete(mSession, *model.openPositions()) && isTableComplete(mSession, *model.closedPositions());
    // The list is emptied before the reports, so that a report which adds an order does not change
    // the vector being walked.
    for (auto& entry : std::exchange(mEntries, {})) {
        auto outcome = outcomeNow(entry.order, model);
        // In an incomplete table a position that is there proves something, but a missing one does
        // not. Everything else therefore stays unknown until the deadline.
        const bool isSeen = outcome == Outcome::filled && entry.order.opensPosition;  // not just missing
        if (!isComplete && !isSeen) outcome = Outcome::unknown;
        // An order added at 5000 ms is reported at the first check that finds it filled, or else
        // at the first one from 6000 ms on.
        if (outcome == Outcome::filled || model.loop().now() >= entry.deadline)
            mReport(entry.order, outcome);
        else
            mEntries.push_back(std::move(entry));
    }
    if (mEntries.empty()) mTimer.end();
}

}  // namespace ui
