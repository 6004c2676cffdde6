/*
 * Works out what an order row shows from its fills. attachFilledOrder links a fill to its order,
 * either as the single fill that covers the whole amount or as one of several child rows, and
 * creates a pending row for the rest. commitChanges then recomputes rates, amounts, commission and
 * slippage and brings the pending row up to date, so it has to run after each change to a row or
 * its fills. Many getters answer differently for an order and for a fill, which isPartialFill
 * tells apart.
 */
#include "model/ecn/ECNOrder.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/NumberText.h"
#include "model/TradingCalculator.h"
#include "model/ecn/ECNOrdersTable.h"
#include "model/enums/ECNOrderType.h"
#include "model/offer/Offer.h"

namespace model {

namespace {

// Entries with a setter can also be written by name; those with a getter alone are derived or
// managed by the class.
constexpr RowField ecnOrderFields[] = {
    field<&ECNOrder::ecnOrderId, &ECNOrder::setEcnOrderId>("ecnOrderId"),
    field<&ECNOrder::roll, &ECNOrder::setRoll>("roll"),
    field<&ECNOrder::com, &ECNOrder::setCom>("com"),
    field<&ECNOrder::quoteID, &ECNOrder::setQuoteID>("quoteID"),
    field<&ECNOrder::usedMargin, &ECNOrder::setUsedMargin>("usedMargin"),
    field<&ECNOrder::openTime, &ECNOrder::setOpenTime>("openTime"),
    field<&ECNOrder::valueDate, &ECNOrder::setValueDate>("valueDate"),
    field<&ECNOrder::grossPL, &ECNOrder::setGrossPL>("grossPL"),
    field<&ECNOrder::close, &ECNOrder::setClose>("close"),
    field<&ECNOrder::traderName, &ECNOrder::setTraderName>("traderName"),
    field<&ECNOrder::originalRate, &ECNOrder::setOriginalRate>("originalRate"),
    field<&ECNOrder::filledAmount, &ECNOrder::setFilledAmount>("filledAmount"),
    field<&ECNOrder::originalAmount, &ECNOrder::setOriginalAmount>("originalAmount"),
    field<&ECNOrder::isPendingFill>("isPendingFill"),
    field<&ECNOrder::isPartialFill>("isPartialFill"),
    field<&ECNOrder::originalOrder>("originalOrder"),
    field<&ECNOrder::groupId>("groupId"),
    field<&ECNOrder::filledOrders>("childRows"),
    field<&ECNOrder::ecnType>("ecnType"),
    field<&ECNOrder::limitRate>("limitRate"),
    field<&ECNOrder::triggerRate>("triggerRate"),
    field<&ECNOrder::filledRate>("filledRate"),
    field<&ECNOrder::filledAmountK>("filledAmountK"),
    field<&ECNOrder::counterAmountK>("counterAmountK"),
    field<&ECNOrder::counterAmountPrecision>("counterAmountPrecision"),
    field<&ECNOrder::dealtCurrency>("dealtCurrency"),
    field<&ECNOrder::dealtCurrency>("dealtSymbol"),
    field<&ECNOrder::orderTime>("orderTime"),
    field<&ECNOrder::slippage>("slippage"),
};

}  // namespace

const RowFields& ECNOrder::fields() const {
    static const RowFields fields(ecnOrderFields, &Order::fields());
    return fields;
}

// An order and its child rows hold shared references to each other, so they would keep one another
// alive if these were not released. The pending row has no place in the table and must be unlinked
// from here.
void ECNOrder::unlink() {
    Order::unlink();
    if (const auto pending = std::exchange(mPendingExecution, nullptr)) pending->unlink();
    mOriginalOrder.reset();
    mSolidFill.reset();
    mFilledOrders.abandon();
}

void ECNOrder::copyECNData(const ECNOrder& source) {
    copyServerData(source);
    // The copy starts with the current lots as its original amount. Links to the order, the fills
    // and the pending row are not copied.
    mOriginalAmount = source.lot();
    mEcnOrderId = source.mEcnOrderId;
    mRoll = source.mRoll;
    mCom = source.com();
    mQuoteId = source.mQuoteId;
    mUsedMargin = source.mUsedMargin;
    mOpenTime = source.openTime();
    mValueDate = source.mValueDate;
    mGrossPL = source.mGrossPL;
    mClose = source.mClose;
    mTraderName = source.mTraderName;
    mOriginalRate = source.mOriginalRate;
    mFilledAmount = source.mFilledAmount;
}

std::int32_t ECNOrder::groupId() const { return base::leadingInt(orderId()); }

// The original amount follows the lots while the order waits and is then kept. An order placed
// with 100 lots that drops to 40 after execution has begun still has 100 as its original amount.
void ECNOrder::setLot(std::int32_t lots) {
    if (status() == OrderStatus::PENDING || status() == OrderStatus::WAITING || mOriginalAmount == 0)
        mOriginalAmount = lots;
    Order::setLot(lots);
}

std::int32_t ECNOrder::orderAmount() const {
    if (mIsPendingFill) return lot();
    // The larger value keeps the full size of an order whose lots have shrunk: 40 lots left of 100
    // still give 100.
    return isPartialFill() ? mFilledAmount : std::max(lot(), mOriginalAmount);
}

std::optional<base::CivilTime> ECNOrder::openTime() const {
    if (mSolidFill) return mSolidFill->mOpenTime;
    return isPartialFill() ? mOpenTime : std::nullopt;
}

// An order has a trade id only through a single fill that covers it; one split into several fills
// gives the empty string. That string is static because a reference is returned.
const std::string& ECNOrder::tradeId() const {
    static const std::string none;
    if (mSolidFill) return mSolidFill->Order::tradeId();
    return isPartialFill() ? Order::tradeId() : none;
}

const std::string& ECNOrder::fixType() const {
    return Order::fixType().empty() && mOriginalOrder ? mOriginalOrder->fixType() : Order::fixType();
}

std::string_view ECNOrder::ecnType() const {
    const auto& type = fixType();
    if (type == "L" || type == "LE") return ECNOrderType::Limit;
    return type == "S" || type == "SE" || type == "STE" ? ECNOrderType::StopLoss : ECNOrderType::Market;
}

std::int32_t ECNOrder::counterAmountPrecision() const { return offer() && offer()->ccy2() != "JPY" ? 2 : 0; }

std::string ECNOrder::dealtCurrency() const { return offer() ? offer()->ccy1() : ""; }

void ECNOrder::attachFilledOrder(const Ref& fill) {
    // For an order of 100, a first fill of 100 is kept as the solid fill, while one of 40 becomes
    // a child row. If another fill follows a solid one, the solid one moves to the child rows
    // first, which keeps the order of arrival.
    if (mFilledOrders.empty() && !mSolidFill && orderAmount() == fill->mFilledAmount) {
        mSolidFill = fill;
    } else {
        if (const auto first = std::exchange(mSolidFill, nullptr)) addChild(first);
        addChild(fill);
    }
    // One pending row serves the order for all its fills. It starts with no lots and stays
    // unlisted until commitChanges gives it the rest.
    if (mPendingExecution || isPartialFill()) return;

    mPendingExecution = std::static_pointer_cast<ECNOrder>(table().cloneRow(self(), table()));
    mPendingExecution->mIsPendingFill = true;
    mPendingExecution->mOriginalOrder = self();
    mPendingExecution->setOffer(offer());
    mPendingExecution->setLot(0);
}

void ECNOrder::addChild(const Ref& fill) {
    fill->mOriginalOrder = self();
    mFilledOrders.add(fill);
}

void ECNOrder::commitChanges() {
    recalcAmountK();
    mLimitRate = ecnType() == ECNOrderType::Limit ? rate() : 0;
    mTriggerRate = ecnType() == ECNOrderType::StopLoss ? rate() : 0;
    // Cleared on each run because sumFills adds to the amount and the commission.
    mFilledRate = mFilledAmountK = mFilledCom = 0;

    std::int64_t filledLots = 0;
    if (!isPartialFill()) {
        filledLots = sumFills();
    } else if (isExecuted()) {
        mFilledRate = rate();
        if (offer()) mFilledAmountK = TradingCalculator::calcAmountK(*offer(), mFilledAmount);
    }

    // limitRate asks the original order first, so a child fill is measured against its order's
    // limit. Filled at 1.1003 against 1.1000 with a pip of 0.0001, the slippage is 3, whichever
    // direction the rate moved.
    const bool slipped =
        !tradeId().empty() && offer() && offer()->pip() > 0 && limitRate() != 0 && mFilledRate != 0;
    mSlippage = slipped ? TradingCalculator::round(std::abs(mFilledRate - limitRate()) / offer()->pip(), 1) : 0;
    if (mPendingExecution) updatePendingRow(filledLots);
}

// The reference is cleared before the event goes out, so a later commitChanges no longer touches
// the row. A row that was not listed goes without an event.
void ECNOrder::dropPendingRow() {
    const auto pending = std::exchange(mPendingExecution, nullptr);
    if (!pending || !mFilledOrders.contains(pending.get())) return;
    mFilledOrders.remove(pending);
    static_cast<ECNOrdersTable&>(table()).raiseChildEvent({RowsEvent::REMOVE, pending});
}

std::int64_t ECNOrder::sumFills() {
    if (mSolidFill) {
        mFilledCom = mSolidFill->com();
        mFilledAmountK = mSolidFill->amountK();
        mFilledRate = mSolidFill->rate();
        return mSolidFill->lot();
    }
    std::int64_t lots = 0;
    double lotsTimesRate = 0;
    for (const auto& row : mFilledOrders.all()) {
        const auto& fill = static_cast<const ECNOrder&>(*row);
        // The pending row is in the same collection, and counting it would report the unfilled
        // rest as filled.
        if (fill.mIsPendingFill || !fill.isExecuted()) continue;
        lots += fill.lot();
        lotsTimesRate += fill.lot() * fill.rate();
        mFilledAmountK += fill.amountK();
        mFilledCom += fill.com();
    }
    // The average is weighted by lots: 30 at 1.10 and 10 at 1.14 give 44.4 / 40 = 1.11. Without
    // filled lots, an executed order falls back on its own rate.
    mFilledRate = lots > 0 ? lotsTimesRate / static_cast<double>(lots) : isExecuted() ? rate() : 0;
    return lots;
}

// The pending row is the last child row while an unfilled rest remains.
void ECNOrder::updatePendingRow(std::int64_t filledLots) {
    const auto pending = mPendingExecution;
    // An order of 100 with 70 filled leaves 30 here. At zero the row leaves the list.
    pending->setLot(base::toInt32(static_cast<double>(orderAmount() - filledLots)));
    pending->setStatusCode(statusCode());

    const bool wasListed = mFilledOrders.contains(pending.get());
    const bool isListed = pending->lot() > 0;
    // Taken out and added again so that it moves behind a fill that has just been attached.
    // wasListed has to be read before this.
    if (wasListed) mFilledOrders.remove(pending);
    if (isListed) {
        mFilledOrders.add(pending);
        table().fireRowChanged(pending);
    }
    if (!wasListed && !isListed) return;
    const auto change = !wasListed ? RowsEvent::ADD : isListed ? RowsEvent::UPDATE : RowsEvent::REMOVE;
    static_cast<ECNOrdersTable&>(table()).raiseChildEvent({change, pending});
}

}  // namespace model
