/*
 * Keeps the buy and the sell side of one instrument and decides which of them are listed as child
 * rows. A trade, execution or closed position first goes into its collection. updateChild then
 * makes the side recalculate itself, lists or drops it, and reports the change through the
 * summaries table. Open positions whose opening order is on neither side are held apart as ancient
 * ones, and a matching execution that arrives later takes them out of that set.
 */
#include "model/ecn/ECNNetSummary.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "model/ecn/ECNOrder.h"
#include "model/ecn/ECNSummariesTable.h"
#include "model/order/ClosedPosition.h"
#include "model/order/OpenPosition.h"

namespace model {

namespace {

constexpr RowField ecnNetFields[] = {
    field<&ECNNetSummary::comBuy>("comBuy"),
    field<&ECNNetSummary::comSell>("comSell"),
    field<&ECNNetSummary::com>("com"),
    field<&ECNNetSummary::plRealized>("plRealized"),
    field<&ECNNetSummary::plUnrealized>("plUnrealized"),
    field<&ECNNetSummary::averageRate>("averageRate"),
    field<&ECNNetSummary::marketRate>("marketRate"),
    field<&ECNNetSummary::isNetBuy>("isNetBuy"),
    field<&ECNNetSummary::hasOpen>("hasOpen"),
    field<&ECNNetSummary::groupId>("groupId"),
    field<&ECNNetSummary::listedSides>("childRows"),
    field<&ECNNetSummary::ancientPositions>("ancientPositions"),
};

}  // namespace

ECNNetSummary::ECNNetSummary(Table& table)
    : Summary(table),
      mBuySide(std::make_shared<ECNBuySellSummary>(*this, true)),
      mSellSide(std::make_shared<ECNBuySellSummary>(*this, false)) {}

// A side can outlive this row through another reference and points back with a raw pointer, so the
// link is cut here while the members still exist.
ECNNetSummary::~ECNNetSummary() { unlink(); }

const RowFields& ECNNetSummary::fields() const {
    static const RowFields fields(ecnNetFields, &Summary::fields());
    return fields;
}

void ECNNetSummary::unlink() {
    Summary::unlink();
    mBuySide->unlink();
    mSellSide->unlink();
    mAncientPositions.abandon();
}

// The flag switches amountK to the sum that Summary keeps. A side is a Row but no Summary, so the
// cast skips it; its net summary already stands for it in the total.
void ECNNetSummary::recalcTotal(const Row& row, std::int32_t sign) {
    mIsTotal = true;
    if (dynamic_cast<const Summary*>(&row)) Summary::recalcTotal(row, sign);
}

void ECNNetSummary::addTrade(const std::shared_ptr<OpenPosition>& position) {
    if (!hasExecution(position->openOrderId())) mAncientPositions.add(position);
    Summary::addTrade(position);
}

void ECNNetSummary::removeTrade(const std::shared_ptr<OpenPosition>& position) {
    mAncientPositions.remove(position);
    Summary::removeTrade(position);
}

void ECNNetSummary::onRateChanged() {
    Summary::onRateChanged();
    onTradesCounted();
}

void ECNNetSummary::onTradesCounted() {
    // Updating a side raises events. If a handler lets go of the last other reference during the
    // first update, this one keeps the row alive for the second.
    const auto keepAlive = shared_from_this();
    updateChild(mBuySide);
    updateChild(mSellSide);
}

void ECNNetSummary::addExecution(const std::shared_ptr<ECNOrder>& order) {
    side(order->isBuy())->executions().add(order);
    // Loops over a copy because remove changes the collection. It runs to the end, as one order
    // can have opened several positions.
    for (const auto& position : std::vector(mAncientPositions.all())) {
        if (static_cast<const OpenPosition&>(*position).openOrderId() == order->orderId())
            mAncientPositions.remove(position);
    }
    onSideChanged(order->isBuy());
}

void ECNNetSummary::removeExecution(const std::shared_ptr<ECNOrder>& order) {
    side(order->isBuy())->executions().remove(order);
    onSideChanged(order->isBuy());
}

// A closed buy position belongs to the sell side. removeClosedPosition flips the side in the same
// way, or it would search the wrong collection.
void ECNNetSummary::addClosedPosition(const std::shared_ptr<ClosedPosition>& position) {
    side(!position->isBuy())->closedPositions().add(position);
    onSideChanged(!position->isBuy());
}

void ECNNetSummary::removeClosedPosition(const std::shared_ptr<ClosedPosition>& position) {
    side(!position->isBuy())->closedPositions().remove(position);
    onSideChanged(!position->isBuy());
}

void ECNNetSummary::onSideChanged(bool isBuy) {
    updateChild(side(isBuy));
    fireRowChanged();
}

// Recalculates first, since isEmpty reads the new amount. A side that was unlisted and is still
// empty raises no event.
void ECNNetSummary::updateChild(const SideRef& side) {
    side->recalc();
    const bool wasListed = mChildRows.contains(side.get());
    if (side->isEmpty() && !wasListed) return;

    auto change = RowsEvent::UPDATE;
    if (side->isEmpty()) {
        mChildRows.remove(side);
        change = RowsEvent::REMOVE;
    } else if (!wasListed) {
        // Sell goes to the front and buy to the end, so sell stands above buy whichever is listed
        // first.
        mChildRows.addAt(side, side->isBuy() ? mChildRows.length() : 0);
        change = RowsEvent::ADD;
    }
    static_cast<ECNSummariesTable&>(table()).raiseChildEvent({change, side});
}

bool ECNNetSummary::hasExecution(const std::string& orderId) const {
    const auto matches = [&orderId](const RowRef& row) {
        return static_cast<const ECNOrder&>(*row).orderId() == orderId;
    };
    return std::ranges::any_of(mBuySide->executions().all(), matches) ||
           std::ranges::any_of(mSellSide->executions().all(), matches);
}

double ECNNetSummary::openCommission(bool isBuy) const {
    double sum = 0;
    for (const auto& position : trades()) sum += position->isBuy() == isBuy ? position->com() : 0;
    return sum;
}

// With 30 bought and 50 sold this gives 20; isNetBuy tells the direction.
double ECNNetSummary::amountK() const {
    return mIsTotal ? Summary::amountK() : std::abs(mBuySide->amountK() - mSellSide->amountK());
}

double ECNNetSummary::averageRate() const {
    if (mSellSide->isEmpty()) return mBuySide->averageRate();
    if (mBuySide->isEmpty()) return mSellSide->averageRate();
    // Both sides have an amount here. The larger one decides, and equal amounts count as buy.
    return isNetBuy() ? avgBuy() : avgSell();
}

double ECNNetSummary::marketRate() const {
    if (lotBuy() > 0) return mBuySide->marketRate();
    return lotSell() > 0 ? mSellSide->marketRate() : 0;
}

}  // namespace model
