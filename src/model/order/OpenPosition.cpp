#include "model/order/OpenPosition.h"

#include <algorithm>

#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/account/Account.h"
#include "model/offer/Offer.h"
#include "model/order/Order.h"
#include "model/order/PositionText.h"
#include "model/order/Summary.h"
#include "model/tables/Table.h"

namespace model {

namespace {

constexpr RowField openPositionFields[] = {
    field<&OpenPosition::tradeId, &OpenPosition::setTradeId>("tradeId"),
    field<&OpenPosition::offerId, &OpenPosition::setOfferId>("offerId"),
    field<&OpenPosition::accountId, &OpenPosition::setAccountId>("accountId"),
    field<&OpenPosition::accountName, &OpenPosition::setAccountName>("accountName"),
    field<&OpenPosition::currency, &OpenPosition::setCurrency>("currency"),
    field<&OpenPosition::lot, &OpenPosition::setLot>("lot"),
    field<&OpenPosition::amountK>("amountK"),
    field<&OpenPosition::sellBuy, &OpenPosition::setSellBuy>("sellBuy"),
    field<&OpenPosition::isBuy>("isBuy"),
    field<&OpenPosition::open, &OpenPosition::setOpen>("open"),
    field<&OpenPosition::close>("close"),
    field<&OpenPosition::stop>("stop"),
    field<&OpenPosition::stopMove>("stopMove"),
    field<&OpenPosition::trailingMinMove>("trailingMinMove"),
    field<&OpenPosition::stopOrderId>("stopOrderId"),
    field<&OpenPosition::limit>("limit"),
    field<&OpenPosition::limitOrderId>("limitOrderId"),
    field<&OpenPosition::pl>("pl"),
    field<&OpenPosition::lotPL>("lotPL"),
    field<&OpenPosition::visiblePL>("visiblePL"),
    field<&OpenPosition::grossPL>("grossPL"),
    field<&OpenPosition::roll, &OpenPosition::setRoll>("roll"),
    field<&OpenPosition::com, &OpenPosition::setCom>("com"),
    field<&OpenPosition::time, &OpenPosition::setTime>("time"),
    field<&OpenPosition::valueDate, &OpenPosition::setValueDate>("valueDate"),
    field<&OpenPosition::usedMargin, &OpenPosition::setUsedMargin>("usedMargin"),
    field<&OpenPosition::openOrderId, &OpenPosition::setOpenOrderId>("openOrderId"),
    field<&OpenPosition::isDisabled>("isDisabled"),
    field<&OpenPosition::nonTradableClose>("nonTradableClose"),
    field<&OpenPosition::instrumentType>("instrumentType"),
    field<&OpenPosition::mixedInstrumentType>("mixedInstrumentType"),
    field<&OpenPosition::baseUnitSize>("baseUnitSize"),
    field<&OpenPosition::tradingUnitSize>("tradingUnitSize"),
    field<&OpenPosition::pipCost>("pipCost"),
    field<&OpenPosition::pipFraction>("pipFraction"),
    field<&OpenPosition::offer, &OpenPosition::setOffer>("offer"),
    field<&OpenPosition::account, &OpenPosition::setAccount>("account"),
    field<&OpenPosition::closingOrders>("closingOrders"),
};

}  // namespace

OpenPosition::OpenPosition(Table& table)
    : Row(table),
      mBaseUnitSize(std::max(1, table.dataModel().properties().baseUnitSize())),
      mInstrumentType(InstrumentType::Forex),
      mSettings(&table.dataModel().calculationSettings()) {}

OpenPosition::~OpenPosition() = default;

const RowFields& OpenPosition::fields() const {
    static const RowFields fields(openPositionFields);
    return fields;
}

void OpenPosition::unlink() {
    mSettings = nullptr;
    mOffer.reset();
    mAccount.reset();
    mSummaries.clear();
    mClosingOrders.abandon();
}

void OpenPosition::copyServerData(const OpenPosition& source) {
    mTradeId = source.mTradeId;
    mOfferId = source.mOfferId;
    mAccountName = source.mAccountName;
    mAccountId = source.mAccountId;
    mRoll = source.mRoll;
    mTime = source.mTime;
    mOpen = source.mOpen;
    mSellBuy = source.mSellBuy;
    mLot = source.mLot;
    mCom = source.mCom;
    mValueDate = source.mValueDate;
    mUsedMargin = source.mUsedMargin;
    mOpenOrderId = source.mOpenOrderId;
}

// The summaries count the trade out as it was and in as it is.
template <class T>
void OpenPosition::change(T& member, T value) {
    if (member == value) return;
    auto summaries = mSummaries;
    for (auto& summary : summaries) summary->onTradeUpdateStarted(*this);
    member = std::move(value);
    recalc();
    for (auto& summary : summaries) summary->onTradeUpdateFinished(*this);
}

void OpenPosition::setLot(std::int32_t lots) { change(mLot, lots); }
void OpenPosition::setSellBuy(std::string_view side) { change(mSellBuy, std::string(side)); }
void OpenPosition::setOpen(double rate) { change(mOpen, rate); }
void OpenPosition::setRoll(double roll) { change(mRoll, roll); }
void OpenPosition::setCom(double commission) { change(mCom, commission); }

void OpenPosition::setOffer(std::shared_ptr<Offer> offer) {
    if (offer && mOffer && offer != mOffer) mOffer->trades().remove(shared_from_this());
    mOffer = std::move(offer);
    if (!mOffer) return;  // the last values stay readable
    mCurrency = mOffer->currency();
    onRateChanged();
}

void OpenPosition::setAccount(std::shared_ptr<Account> account) {
    if (account && mAccount && account != mAccount) mAccount->trades().remove(shared_from_this());
    if (mAccount) mAccount->removeTradeFromSummary(*this);
    mAccount = std::move(account);
    if (!mAccount) return;
    mAccount->addTradeToSummary(*this);
    onRateChanged();
}

void OpenPosition::onRateChanged() {
    recalc();
    if (mOffer) fireRowChanged();  // a position without an account has a close rate too
}

// Everything is taken from the offer anew: pip, precision or contract size may come later than the first rates.
void OpenPosition::recalc() {
    if (!mOffer) return;
    setRatePrecision(mOffer->ratePrecision());
    mPipFraction = mOffer->pipFraction();
    mInstrumentType = mOffer->instrumentType();
    mAmountK = TradingCalculator::calcAmountKForSize(mOffer->contractSize(), mLot);
    mClose = isBuy() ? mOffer->sell() : mOffer->buy();
    if (mAccount) mAccount->removeTradeFromSummary(*this);
    mLacksPrices = mOffer->subscriptionType() == SymbolSubscriptionType::Unsubscribed;
    if (!mAccount) return;
    mBaseUnitSize = mAccount->baseUnitSize();
    if (mBaseUnitSize == 0) mBaseUnitSize = std::max(1, table().dataModel().properties().baseUnitSize());
    recalcPL();
    mAccount->addTradeToSummary(*this);
}

void OpenPosition::recalcPL() {
    double pips = mClose == 0 ? 0 : mOffer->calcPips(mOpen, mClose, isBuy());
    mLotPL = TradingCalculator::round(pips, 1);
    mPL = TradingCalculator::round(pips * mLot / std::max(1, mOffer->getQuantityDivisor(mBaseUnitSize)), 1);
    mGrossPL = calcGrossPL(mClose);
}

double OpenPosition::calcGrossPL(double rate) const {
    if (!mOffer || !mAccount) return 0;
    double units = mLot / static_cast<double>(std::max(1, mOffer->getQuantityDivisor(mBaseUnitSize)));
    return mOffer->calcPips(mOpen, rate, isBuy()) * units * mOffer->calcPipCost(rate, mBaseUnitSize);
}

double OpenPosition::visiblePL() const { return mSettings && mSettings->plMode() == PLMode::Lot ? mLotPL : mPL; }

bool OpenPosition::isDisabled() const { return !mValueDate.empty() && mOffer && mValueDate != mOffer->valueDate(); }

// Without prices only the server knows whether the market is open.
bool OpenPosition::nonTradableClose() const {
    return mOffer && !mLacksPrices && !(isBuy() ? mOffer->buyTradable() : mOffer->sellTradable());
}

std::int32_t OpenPosition::tradingUnitSize() const {
    return mOffer ? TradingCalculator::getOfferBaseUnitSize(*mOffer, mBaseUnitSize) : mBaseUnitSize;
}

double OpenPosition::pipCost() const { return mOffer ? mOffer->calcPipCost(mOffer->midRate(), mBaseUnitSize) : 1; }

void OpenPosition::attachSummary(const std::shared_ptr<Summary>& summary) {
    if (std::ranges::find(mSummaries, summary) == mSummaries.end()) mSummaries.push_back(summary);
}

void OpenPosition::detachSummary(const std::shared_ptr<Summary>& summary) { std::erase(mSummaries, summary); }

void OpenPosition::addClosingOrder(const std::shared_ptr<Order>& order) {
    if (auto former = order->trade()) former->removeClosingOrder(order);
    mClosingOrders.add(order);
    order->setTrade(std::static_pointer_cast<OpenPosition>(shared_from_this()));
    updateStopLimitRates();
}

void OpenPosition::removeClosingOrder(const std::shared_ptr<Order>& order) {
    mClosingOrders.remove(order);
    order->setTrade(nullptr);
    updateStopLimitRates();
}

void OpenPosition::releaseClosingOrders() {
    for (auto& row : mClosingOrders.all()) static_cast<Order&>(*row).setTrade(nullptr);
    mClosingOrders.clear();
}

void OpenPosition::updateStopLimitRates() {
    mClosingRates.collect(mClosingOrders);
    fireRowChanged();
}

void OpenPosition::resetTotal() {
    mGrossPL = mRoll = mPL = mCom = mLotPL = mAmountK = 0;
    mTotalType.reset();
    mInstrumentType = mTotalType.instrumentType();
}

void OpenPosition::recalcTotal(const Row& row, std::int32_t sign) {
    auto& position = static_cast<const OpenPosition&>(row);
    mPL += sign * position.mPL;
    mLotPL += sign * position.mLotPL;
    mGrossPL += sign * position.mGrossPL;
    mRoll += sign * position.mRoll;
    mCom += sign * position.mCom;
    mAmountK += sign * position.mAmountK;
    mTotalType.recalc(row, sign);
    mInstrumentType = mTotalType.instrumentType();
}

std::string OpenPosition::toText() const {
    static constexpr LabelledField parts[] = {{"Ticket", "tradeId"},
                                              {"Account", "accountName"},
                                              {"Currency", "currency"},
                                              {"AmountK", "amountK"},
                                              {"SellBuy", "sellBuy"},
                                              {"Open", "open"},
                                              {"Close", "close"},
                                              {"Limit", "limit"},
                                              {"Stop", "stop"},
                                              {"StopMove", "stopMove"},
                                              {"PL", "pl"},
                                              {"GrossPL", "grossPL"},
                                              {"Roll", "roll"},
                                              {"Time", "time"}};
    return positionText(*this, parts);
}

}  // namespace model
