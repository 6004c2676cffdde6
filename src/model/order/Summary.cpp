/*
 * Adds up the open positions of one offer and derives amounts, profit and loss from the sums.
 * Positions enter and leave through count, with sign 1 or -1; recalcPL then prices both sides at
 * the offer's current rates, and fireRowChanged announces the result. A tick therefore needs only
 * recalcPL, without a walk over the positions. Without an offer, the sums use the profit that the
 * positions themselves report. The same class also serves as a total row, fed by recalcTotal
 * instead of positions.
 */
#include "model/order/Summary.h"

#include <algorithm>

#include "model/TradingCalculator.h"
#include "model/offer/Offer.h"
#include "model/order/OpenPosition.h"
#include "model/order/Order.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

// Only offerId and offer can be set by name; the other fields are derived and have no setter.
constexpr RowField summaryFields[] = {
    field<&Summary::offerId, &Summary::setOfferId>("offerId"),
    field<&Summary::currency>("currency"),
    field<&Summary::offer, &Summary::setOffer>("offer"),
    field<&Summary::amountKBuy>("amountKBuy"),
    field<&Summary::amountKSell>("amountKSell"),
    field<&Summary::amountK>("amountK"),
    field<&Summary::lotBuy>("lotBuy"),
    field<&Summary::lotSell>("lotSell"),
    field<&Summary::lotBuyEnabled>("lotBuyEnabled"),
    field<&Summary::lotSellEnabled>("lotSellEnabled"),
    field<&Summary::isBuyDisabled>("isBuyDisabled"),
    field<&Summary::isSellDisabled>("isSellDisabled"),
    field<&Summary::avgBuy>("avgBuy"),
    field<&Summary::avgSell>("avgSell"),
    field<&Summary::closeSell>("closeSell"),
    field<&Summary::closeBuy>("closeBuy"),
    field<&Summary::plBuy>("plBuy"),
    field<&Summary::plSell>("plSell"),
    field<&Summary::plBuyPips>("plBuyPips"),
    field<&Summary::plSellPips>("plSellPips"),
    field<&Summary::grossPL>("grossPL"),
    field<&Summary::netPL>("netPL"),
    field<&Summary::roll>("roll"),
    field<&Summary::tradesCount>("tradesCount"),
    field<&Summary::isEmpty>("isEmpty"),
    field<&Summary::netStop>("netStop"),
    field<&Summary::netLimit>("netLimit"),
    field<&Summary::netStopMove>("netStopMove"),
    field<&Summary::netStopOrderId>("netStopOrderId"),
    field<&Summary::netLimitOrderId>("netLimitOrderId"),
    field<&Summary::defaultSortOrder>("defaultSortOrder"),
    field<&Summary::pipFraction>("pipFraction"),
    field<&Summary::instrumentType>("instrumentType"),
    field<&Summary::mixedInstrumentType>("mixedInstrumentType"),
    field<&Summary::pipCost>("pipCost"),
    field<&Summary::tradingUnitSize>("tradingUnitSize"),
};

}  // namespace

Summary::Summary(Table& table) : Row(table), mInstrumentType(InstrumentType::Forex) {}

Summary::~Summary() = default;

const RowFields& Summary::fields() const {
    static const RowFields fields(summaryFields);
    return fields;
}

// Gives up the shared pointers to the offer and the positions. The sums are not touched.
void Summary::unlink() {
    mOffer.reset();
    mTrades.all().clear();
}

// Net orders are matched by offer id, so a new id calls for a new search.
void Summary::setOfferId(std::int32_t id) {
    mOfferId = id;
    discoverNetStopLimit();
}

// Counts from the start, because sums made without an offer hold the positions' own profit, which
// the offer's rates now replace.
void Summary::setOffer(std::shared_ptr<Offer> offer) {
    mOffer = std::move(offer);
    if (!mOffer) return;  // the last figures stay
    mCurrency = mOffer->currency();
    mDefaultSortOrder = mOffer->defaultSortOrder();
    recalc();
    fireRowChanged();
}

// Adding is the second half of an update. Nothing checks for duplicates, so a position added twice
// counts twice.
void Summary::addTrade(const std::shared_ptr<OpenPosition>& position) {
    mTrades.all().push_back(position);
    onTradeUpdateFinished(*position);
}

// A position that is not in the list was not counted, so nothing may be subtracted for it.
void Summary::removeTrade(const std::shared_ptr<OpenPosition>& position) {
    const auto index = mTrades.indexOf(position.get());
    if (index < 0) return;
    mTrades.take(static_cast<std::size_t>(index));
    onTradeUpdateStarted(*position);
    onTradesCounted();
    fireRowChanged();
}

// Must run while the position still has its old values, as these are subtracted. When 3 lots at
// 1.2 become 5, this takes off 3 lots and 3.6, and onTradeUpdateFinished adds 5 lots and 6.0. No
// change is fired in between, since the figures are half done.
void Summary::onTradeUpdateStarted(const OpenPosition& position) {
    count(position, -1);
    recalcPL();
}

void Summary::onTradeUpdateFinished(const OpenPosition& position) {
    count(position, 1);
    recalcPL();
    onTradesCounted();
    fireRowChanged();
}

// With no offer there are no rates, and with no lots on either side a new rate changes nothing.
void Summary::onRateChanged() {
    if (!mOffer || (mBuy.lots == 0 && mSell.lots == 0)) return;
    recalcPL();
    fireRowChanged();
}

bool Summary::hasOldPrices() const { return mOffer ? mOffer->hasOldPrices() : Row::hasOldPrices(); }

// Clears the sums before counting, or the positions would be added to what is there. It leaves
// firing to the caller.
void Summary::recalc() {
    mBuy = mSell = {};
    mCom = mRoll = 0;
    for (auto& position : mTrades.all()) count(*position, 1);
    recalcPL();
    onTradesCounted();
}

// A position without lots adds no charges either, neither when it is counted nor when it is taken
// off.
void Summary::count(const OpenPosition& position, std::int32_t sign) {
    auto lots = static_cast<std::int64_t>(position.lot()) * sign;
    if (lots == 0) return;
    mCom += sign * position.com();
    mRoll += sign * position.roll();
    auto& side = position.isBuy() ? mBuy : mSell;
    side.lots += lots;
    // Rates are weighted by lots: 2 lots at 1.10 and 1 at 1.40 give 3.60, and divided by 3 lots an
    // average of 1.20.
    side.lotsOpen += position.open() * static_cast<double>(lots);
    if (!mOffer) {  // no rates: the positions keep what they had
        side.money += sign * position.grossPL();
        side.pips += sign * position.pl();
    }
    if (side.lots == 0) side = {};  // nothing may be left of rounding
}

// Also runs without an offer, to bring the totals in line with the sums. Amounts are bought less
// sold: 30 and 50 give -20. Commission is a cost and rollover has its own sign: a gross of 100,
// rollover -2 and commission 5 give a net of 93.
void Summary::recalcPL() {
    if (mOffer) {
        setRatePrecision(mOffer->ratePrecision());
        mPipFraction = mOffer->pipFraction();
        mInstrumentType = mOffer->instrumentType();
        recalcSide(mBuy, true);
        recalcSide(mSell, false);
    }
    mAmountK = mBuy.amountK - mSell.amountK;
    mGrossPL = mBuy.money + mSell.money;
    mNetPL = mGrossPL + mRoll - mCom;
}

// An empty side was already zeroed by count. A contract size of 10000 and 3 lots give an amountK
// of 30.
void Summary::recalcSide(Side& side, bool isBuy) {
    if (side.lots == 0) return;
    auto lots = static_cast<double>(side.lots);
    // At least 1, because it divides the pips below.
    auto divisor = std::max(1, mOffer->getQuantityDivisor(mOffer->baseUnitSize()));
    side.amountK = mOffer->contractSize() / 1000.0 * lots;
    // Buys close at the sell rate and sells at the buy rate. A rate of 0 counts as no rate and
    // gives 0 pips instead of a huge loss or gain.
    side.close = isBuy ? mOffer->sell() : mOffer->buy();
    side.pips = side.close == 0 ? 0 : mOffer->calcPips(side.average(), side.close, isBuy) * lots / divisor;
    side.money = side.pips * mOffer->calcPipCost(side.close, divisor);
}

// False for a side without positions, so isBuyDisabled and isSellDisabled are true there.
bool Summary::hasEnabled(bool isBuy) const {
    return std::ranges::any_of(mTrades.all(),
                               [isBuy](auto& trade) { return trade->isBuy() == isBuy && !trade->isDisabled(); });
}

// Walks the positions, because the running sums include the disabled ones.
std::int32_t Summary::enabledLots(bool isBuy) const {
    std::int32_t lots = 0;
    for (auto& trade : mTrades.all()) {
        if (trade->isBuy() == isBuy && !trade->isDisabled()) lots += trade->lot();
    }
    return lots;
}

// An empty summary gives 1 rather than 0, as does tradingUnitSize.
double Summary::pipCost() const { return mTrades.empty() ? 1 : mTrades.at(0)->pipCost(); }

std::int32_t Summary::tradingUnitSize() const { return mTrades.empty() ? 1 : mTrades.at(0)->tradingUnitSize(); }

// Copies the figures, so a changed order must be handed over again;
// SummariesTable::onNetOrderChanged does this.
Summary::NetOrder::NetOrder(const Order& order)
    : rate(order.rate()), move(order.stopMove()), orderId(order.orderId()) {}

bool Summary::isNetStopOrder(const Order& order) const {
    return order.isNetStopOrder() && order.offerId() == mOfferId;
}

bool Summary::isNetLimitOrder(const Order& order) const {
    return order.isNetLimitOrder() && order.offerId() == mOfferId;
}

// Does nothing before the offer id is set, and leaves a stop or limit alone if no order replaces
// it. While one kind is still to be found, a later order of the other kind replaces an earlier
// one: stop A, stop B, limit C end with B and C.
void Summary::discoverNetStopLimit() {
    auto orders = table().group().orders();
    if (mOfferId == 0 || !orders) return;
    bool hasStop = false, hasLimit = false;
    for (auto& row : orders->rows().all()) {
        auto& order = static_cast<const Order&>(*row);
        if (isNetStopOrder(order))
            setNetStopOrder(&order), hasStop = true;
        else if (isNetLimitOrder(order))
            setNetLimitOrder(&order), hasLimit = true;
        if (hasStop && hasLimit) return;
    }
}

// Clears what recalcTotal adds to.
void Summary::resetTotal() {
    mBuy = mSell = {};
    mAmountK = mGrossPL = mNetPL = 0;
    mTotalType.reset();
    mInstrumentType = mTotalType.instrumentType();
}

// Adds a summary with sign 1 and takes it off with -1. Lots are not added, so the average rates of
// a total row stay 0.
void Summary::recalcTotal(const Row& row, std::int32_t sign) {
    auto& summary = static_cast<const Summary&>(row);
    mBuy.money += sign * summary.mBuy.money;
    mBuy.amountK += sign * summary.mBuy.amountK;
    mSell.money += sign * summary.mSell.money;
    mSell.amountK += sign * summary.mSell.amountK;
    // Uses the virtual getter, so that a derived summary's own amount goes into the total.
    mAmountK += sign * summary.amountK();
    mGrossPL += sign * summary.mGrossPL;
    mNetPL += sign * summary.mNetPL;
    // Must come before the next line, which reads the combined type.
    mTotalType.recalc(row, sign);
    mInstrumentType = mTotalType.instrumentType();
}

}  // namespace model
