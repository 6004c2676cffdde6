/*
 * Keeps an order's derived values in step with its links and lets a trailing order move with the
 * market. Each of the two rates is held twice, as a current and a server value, so that trailing
 * changes only the current one and can be undone. Initialisation, a new quote, a new offer and a
 * new opening order all lead to `recalcStopMove`. After a quote that leaves the order trailing, or
 * after binding to an offer, the linked entry order and position refresh their stop and limit
 * before this row reports its own change.
 */
#include "model/order/Order.h"

#include <cmath>

#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/account/Account.h"
#include "model/offer/Offer.h"
#include "model/order/OCOOrder.h"
#include "model/order/OpenPosition.h"
#include "model/tables/Table.h"

namespace model {

namespace {

constexpr RowField orderFields[] = {
    field<&Order::orderId, &Order::setOrderId>("orderId"),
    field<&Order::accountId, &Order::setAccountId>("accountId"),
    field<&Order::accountName, &Order::setAccountName>("accountName"),
    field<&Order::offerId, &Order::setOfferId>("offerId"),
    field<&Order::tradeId, &Order::setTradeId>("tradeId"),
    field<&Order::statusCode, &Order::setStatusCode>("statusCode"),
    field<&Order::time, &Order::setTime>("time"),
    field<&Order::sellBuy, &Order::setSellBuy>("sellBuy"),
    field<&Order::stage, &Order::setStage>("stage"),
    field<&Order::side, &Order::setSide>("side"),
    field<&Order::lot, &Order::setLot>("lot"),
    field<&Order::rate, &Order::setRate>("rate"),
    field<&Order::trailingRate, &Order::setTrailingRate>("trailingRate"),
    field<&Order::trailingMinMove, &Order::setTrailingMinMove>("trailingMinMove"),
    field<&Order::ocoBulkId, &Order::setOcoBulkId>("ocoBulkId"),
    field<&Order::netQuantityFlag, &Order::setNetQuantityFlag>("netQuantityFlag"),
    field<&Order::pegOffset, &Order::setPegOffset>("pegOffset"),
    field<&Order::pegBaseType, &Order::setPegBaseType>("pegBaseType"),
    field<&Order::expireDate, &Order::setExpireDate>("expireDate"),
    field<&Order::lifetime, &Order::setLifetime>("lifetime"),
    field<&Order::fixType, &Order::setFixType>("fixType"),
    field<&Order::fixStatus, &Order::setFixStatus>("fixStatus"),
    field<&Order::workingIndicator, &Order::setWorkingIndicator>("workingIndicator"),
    field<&Order::contingencyType, &Order::setContingencyType>("contingencyType"),
    field<&Order::primaryOrderId, &Order::setPrimaryOrderId>("primaryOrderId"),
    field<&Order::timeInForce, &Order::setTimeInForce>("timeInForce"),
    field<&Order::status>("status"),
    field<&Order::type>("type"),
    field<&Order::currency>("currency"),
    field<&Order::amountK>("amountK"),
    field<&Order::sell>("sell"),
    field<&Order::buy>("buy"),
    field<&Order::stop>("stop"),
    field<&Order::limit>("limit"),
    field<&Order::stopPegOffset>("stopPegOffset"),
    field<&Order::limitPegOffset>("limitPegOffset"),
    field<&Order::stopPegBaseType>("stopPegBaseType"),
    field<&Order::limitPegBaseType>("limitPegBaseType"),
    field<&Order::stopOrderId>("stopOrderId"),
    field<&Order::limitOrderId>("limitOrderId"),
    field<&Order::stopTrailingMinMove>("stopTrailingMinMove"),
    field<&Order::stopMove>("stopMove"),
    field<&Order::pipFraction>("pipFraction"),
    field<&Order::pipCost>("pipCost"),
    field<&Order::tradingUnitSize>("tradingUnitSize"),
    field<&Order::isBuy>("isBuy"),
    field<&Order::isStopOrder>("isStopOrder"),
    field<&Order::isLimitOrder>("isLimitOrder"),
    field<&Order::isOpeningOrder>("isOpeningOrder"),
    field<&Order::isClosingOrder>("isClosingOrder"),
    field<&Order::isConditional>("isConditional"),
    field<&Order::isEntryOrder>("isEntryOrder"),
    field<&Order::isStopLimitOrder>("isStopLimitOrder"),
    field<&Order::isNetQuantity>("isNetQuantity"),
    field<&Order::isNetStopOrder>("isNetStopOrder"),
    field<&Order::isNetLimitOrder>("isNetLimitOrder"),
    field<&Order::isInactive>("isInactive"),
    field<&Order::offer, &Order::setOffer>("offer"),
    field<&Order::account, &Order::setAccount>("account"),
    field<&Order::trade, &Order::setTrade>("trade"),
    field<&Order::openingOrder, &Order::setOpeningOrder>("openingOrder"),
    field<&Order::closingOrders>("closingOrders"),
    field<&Order::ocoOrder>("ocoOrder"),
};

// NaN fails the comparison and infinity the second test, so both are refused along with zero and
// negative rates.
bool isRate(double rate) { return rate > 0 && std::isfinite(rate); }

}  // namespace

Order::Order(Table& table) : Row(table) {}

Order::~Order() = default;

const RowFields& Order::fields() const {
    static const RowFields fields(orderFields);
    return fields;
}

// Resets the pointers directly instead of through the setters, so nothing is recalculated or
// announced here. The links are owning pointers, and rows that point at each other would otherwise
// keep one another alive.
void Order::unlink() {
    mOffer.reset();
    mAccount.reset();
    mTrade.reset();
    mOcoOrder.reset();
    mOpeningOrder.reset();
    mClosingOrders.abandon();
}

void Order::copyServerData(const Order& source) {
    mOfferId = source.mOfferId;
    mOrderId = source.mOrderId;
    mAccountName = source.mAccountName;
    mAccountId = source.mAccountId;
    // Read through the virtual getter, so that a subclass's own answer is what gets stored;
    // `fixType` below is treated alike.
    mTradeId = source.tradeId();
    mStatusCode = source.mStatusCode;
    mStatus = source.mStatus;
    mTime = source.mTime;
    mSellBuy = source.mSellBuy;
    mStage = source.mStage;
    mSide = source.mSide;
    mLot = source.mLot;
    // Assigned directly, because `setRate` would turn the trailed rate into the server rate as
    // well.
    mRate = source.mRate;
    mServerRate = source.mServerRate;
    mTrailingRate = source.mTrailingRate;
    mServerTrailingRate = source.mServerTrailingRate;
    mTrailingMinMove = source.mTrailingMinMove;
    mOcoBulkId = source.mOcoBulkId;
    mNetQuantityFlag = source.mNetQuantityFlag;
    mIsNetQuantity = source.mIsNetQuantity;
    mPegOffset = source.mPegOffset;
    mPegBaseType = source.mPegBaseType;
    mExpireDate = source.mExpireDate;
    mLifetime = source.mLifetime;
    mFixStatus = source.mFixStatus;
    mFixType = source.fixType();
    mWorkingIndicator = source.mWorkingIndicator;
    mContingencyType = source.mContingencyType;
    mPrimaryOrderId = source.mPrimaryOrderId;
    mTimeInForce = source.mTimeInForce;
}

void Order::setLot(std::int32_t lots) {
    mLot = lots;
    recalcAmountK();
}

void Order::setNetQuantityFlag(std::string_view flag) {
    mNetQuantityFlag = flag;
    // The text is stored in either case, but only "Y" and "N" touch the boolean: "Y" followed by
    // an empty flag leaves `isNetQuantity` true.
    if (flag == "Y" || flag == "N") mIsNetQuantity = flag == "Y";
}

void Order::setPegBaseType(std::int32_t type) {
    bool isPegged = type == PegBaseType::Open || type == PegBaseType::Close;
    mPegBaseType = isPegged ? type : PegBaseType::Undefined;
}

// A conditional order shows its fix type if it has one, otherwise a code for its kind: a buy with
// side -1 gives "L" at stage "C" and "LE" at stage "O". With side 0 the result is "M" or the first
// letter of the stage, and an empty stage gives an empty string.
std::string Order::type() const {
    if (isConditional()) {
        if (!fixType().empty()) return fixType();
        return std::string(isStopOrder() ? "S" : "L") + (isOpeningOrder() ? "E" : "");
    }
    return mStatusCode == "M" ? "M" : mStage.substr(0, 1);
}

double Order::openRate() const { return mTrade ? mTrade->open() : 0; }

std::int32_t Order::tradingUnitSize() const {
    auto unit = mAccount ? mAccount->baseUnitSize() : 1;
    return mOffer ? TradingCalculator::getOfferBaseUnitSize(*mOffer, unit) : unit;
}

double Order::pipCost() const { return mOffer ? mOffer->calcPipCost(mOffer->midRate(), tradingUnitSize()) : 1; }

void Order::recalcAmountK() {
    // Without an offer the last amount stays; binding one brings it up to date.
    if (mOffer) mAmountK = TradingCalculator::calcAmountKForSize(mOffer->contractSize(), orderAmount());
}

void Order::setOffer(std::shared_ptr<Offer> offer) {
    // Only a switch to another offer takes the order out of the old collection here; null leaves
    // that collection alone.
    if (offer && mOffer && offer != mOffer) mOffer->orders().remove(shared_from_this());
    // Has to be worked out before `mOffer` is overwritten. It stays false for an order that was
    // never bound, turns true when a bound one gets null, survives further nulls and is cleared by
    // a new offer.
    mHasLostOffer = !offer && (mOffer || mHasLostOffer);
    mOffer = std::move(offer);
    if (!mOffer) return;  // what came from it stays readable
    recalcAmountK();
    mCurrency = mOffer->currency();
    mPipFraction = mOffer->pipFraction();
    setRatePrecision(mOffer->ratePrecision());
    recalcStopMove();
    announceMove();
}

void Order::setAccount(std::shared_ptr<Account> account) {
    if (account && mAccount && account != mAccount) mAccount->orders().remove(shared_from_this());
    mAccount = std::move(account);
}

void Order::setOpeningOrder(OrderRef order) {
    mOpeningOrder = std::move(order);
    recalcStopMove();
}

void Order::updateStopLimitRates() {
    mClosingRates.collect(mClosingOrders);
    fireRowChanged();
}

void Order::onRateChanged() {
    if (recalcStopMove()) announceMove();
}

void Order::announceMove() {
    // The local copies keep both objects alive while they update, even if this order's links are
    // cleared meanwhile.
    if (auto entry = mOpeningOrder) entry->updateStopLimitRates();
    if (auto trade = mTrade) trade->updateStopLimitRates();
    fireRowChanged();
}

bool Order::recalcStopMove() {
    if (mTrailingMinMove == 0 && mStopMove == 0 && mRate == mServerRate)
        return false;  // most orders, on every tick
    if (!table().dataModel().properties().isMarketOpen()) return false;
    // None of these orders may trail, so whatever was trailed before is undone by going back to
    // the server's rates.
    if (mTrailingMinMove == 0 || mHasLostOffer || mSide == 0 || isInactive() ||
        (mOpeningOrder && mOpeningOrder->isEntryOrder())) {
        mStopMove = 0;
        mRate = mServerRate;
        mTrailingRate = mServerTrailingRate;
        return false;
    }
    if (!mOffer) return false;  // a copy keeps the trailed rate until it is bound
    double quote = isBuy() ? mOffer->buy() : mOffer->sell();
    double market = quote - (isBuy() ? mOffer->buyAdj() : mOffer->sellAdj());
    if (!isRate(quote) || !isRate(market) || !isRate(mTrailingRate) || mOffer->pip() <= 0) return false;

    // What waits above the market follows it down, what waits below follows it up.
    double distance = mSide > 0 ? mTrailingRate - market : market - mTrailingRate;
    bool isDynamic = mTrailingMinMove == 1;
    double step = isDynamic ? mOffer->pipFraction() : mTrailingMinMove;
    // Pips left before the next step. For an order above the market with a step of 10, a pip of
    // 0.0001, a trailing rate of 1.1000 and a market of 1.0997, the distance is 3 pips and 7
    // remain. With a fixed step only this number changes; the dynamic kind also moves its rate.
    mStopMove = TradingCalculator::round(step - distance / mOffer->pip(), 1);
    if (isDynamic) trail(step);
    return true;
}

// Moves by as many steps as it takes until some pips are left again.
void Order::trail(double step) {
    constexpr double nothing = 0.0001;
    if (mStopMove > nothing || !isRate(step) || mOffer->pip() < 0.000001) return;
    // With a step of 0.1 and -0.2 pips left, 0.2001 / 0.1 floors to 2, so 3 steps are taken and
    // 0.1 pips remain. The small margin keeps the quotient off whole numbers, where rounding
    // errors could tip `floor`.
    double steps = std::floor((nothing - mStopMove) / step) + 1;
    double move = steps * step * mOffer->pip() * (mSide > 0 ? -1 : 1);
    // Both rates shift by the same amount, so the order keeps its distance from the market rate it
    // trails.
    mTrailingRate += move;
    mRate += move;
    mStopMove += steps * step;
}

}  // namespace model
