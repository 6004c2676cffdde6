#include "model/order/ClosedPosition.h"

#include <algorithm>

#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/offer/Offer.h"
#include "model/order/PositionText.h"
#include "model/tables/Table.h"

namespace model {

namespace {

constexpr RowField closedPositionFields[] = {
    field<&ClosedPosition::tradeId, &ClosedPosition::setTradeId>("tradeId"),
    field<&ClosedPosition::offerId, &ClosedPosition::setOfferId>("offerId"),
    field<&ClosedPosition::accountId, &ClosedPosition::setAccountId>("accountId"),
    field<&ClosedPosition::accountName, &ClosedPosition::setAccountName>("accountName"),
    field<&ClosedPosition::currency>("currency"),
    field<&ClosedPosition::lot, &ClosedPosition::setLot>("lot"),
    field<&ClosedPosition::amountK>("amountK"),
    field<&ClosedPosition::sellBuy, &ClosedPosition::setSellBuy>("sellBuy"),
    field<&ClosedPosition::isBuy>("isBuy"),
    field<&ClosedPosition::open, &ClosedPosition::setOpen>("open"),
    field<&ClosedPosition::close, &ClosedPosition::setClose>("close"),
    field<&ClosedPosition::pl>("pl"),
    field<&ClosedPosition::lotPL>("lotPL"),
    field<&ClosedPosition::visiblePL>("visiblePL"),
    field<&ClosedPosition::grossPL, &ClosedPosition::setGrossPL>("grossPL"),
    field<&ClosedPosition::com, &ClosedPosition::setCom>("com"),
    field<&ClosedPosition::roll, &ClosedPosition::setRoll>("roll"),
    field<&ClosedPosition::openTime, &ClosedPosition::setOpenTime>("openTime"),
    field<&ClosedPosition::closeTime, &ClosedPosition::setCloseTime>("closeTime"),
    field<&ClosedPosition::valueDate, &ClosedPosition::setValueDate>("valueDate"),
    field<&ClosedPosition::baseUnitSize, &ClosedPosition::setBaseUnitSize>("baseUnitSize"),
    field<&ClosedPosition::tradingUnitSize>("tradingUnitSize"),
    field<&ClosedPosition::pipCost>("pipCost"),
    field<&ClosedPosition::pipFraction>("pipFraction"),
    field<&ClosedPosition::instrumentType>("instrumentType"),
    field<&ClosedPosition::mixedInstrumentType>("mixedInstrumentType"),
    field<&ClosedPosition::offer, &ClosedPosition::setOffer>("offer"),
};

}  // namespace

ClosedPosition::ClosedPosition(Table& table)
    : Row(table), mInstrumentType(InstrumentType::Forex), mSettings(&table.dataModel().calculationSettings()) {}

ClosedPosition::~ClosedPosition() = default;

const RowFields& ClosedPosition::fields() const {
    static const RowFields fields(closedPositionFields);
    return fields;
}

void ClosedPosition::unlink() {
    mSettings = nullptr;
    mOffer.reset();
}

void ClosedPosition::copyServerData(const ClosedPosition& source) {
    mAccountName = source.mAccountName;
    mAccountId = source.mAccountId;
    mTradeId = source.mTradeId;
    mOfferId = source.mOfferId;
    mOpen = source.mOpen;
    mClose = source.mClose;
    mOpenTime = source.mOpenTime;
    mCloseTime = source.mCloseTime;
    mLot = source.mLot;
    mSellBuy = source.mSellBuy;
    mGrossPL = source.mGrossPL;
    mCom = source.mCom;
    mRoll = source.mRoll;
    mValueDate = source.mValueDate;
}

void ClosedPosition::setOffer(std::shared_ptr<Offer> offer) {
    if (offer && mOffer && offer != mOffer) mOffer->closedTrades().remove(shared_from_this());
    mOffer = std::move(offer);
    if (!mOffer) return;  // the last values stay readable
    mCurrency = mOffer->currency();
    recalc();
    fireRowChanged();
}

void ClosedPosition::setBaseUnitSize(std::int32_t size) {
    mBaseUnitSize = size;
    mHasSessionUnit = size == 0;
    recalc();
    fireRowChanged();
}

void ClosedPosition::recalc() {
    if (mHasSessionUnit) mBaseUnitSize = std::max(1, table().dataModel().properties().baseUnitSize());
    if (!mOffer) return;
    setRatePrecision(mOffer->ratePrecision());
    mPipFraction = mOffer->pipFraction();
    mInstrumentType = mOffer->instrumentType();
    mAmountK = TradingCalculator::calcAmountKForSize(mOffer->contractSize(), mLot);
    if (mBaseUnitSize == 0) return;
    double pips = mOffer->calcPips(mOpen, mClose, isBuy());
    mLotPL = TradingCalculator::round(pips, 1);
    mPL = TradingCalculator::round(pips * mLot / std::max(1, mOffer->getQuantityDivisor(mBaseUnitSize)), 1);
}

double ClosedPosition::visiblePL() const { return mSettings && mSettings->plMode() == PLMode::Lot ? mLotPL : mPL; }

std::int32_t ClosedPosition::tradingUnitSize() const {
    return mOffer ? TradingCalculator::getOfferBaseUnitSize(*mOffer, mBaseUnitSize) : mBaseUnitSize;
}

double ClosedPosition::pipCost() const {
    return mOffer ? mOffer->calcPipCost(mOffer->midRate(), mBaseUnitSize) : 1;
}

void ClosedPosition::resetTotal() {
    mPL = mLotPL = mGrossPL = mRoll = mAmountK = mCom = 0;
    mTotalType.reset();
    mInstrumentType = mTotalType.instrumentType();
}

void ClosedPosition::recalcTotal(const Row& row, std::int32_t sign) {
    auto& position = static_cast<const ClosedPosition&>(row);
    mPL += sign * position.mPL;
    mLotPL += sign * position.mLotPL;
    mGrossPL += sign * position.mGrossPL;
    mRoll += sign * position.mRoll;
    mCom += sign * position.mCom;
    mAmountK += sign * position.mAmountK;
    mTotalType.recalc(row, sign);
    mInstrumentType = mTotalType.instrumentType();
}

std::string ClosedPosition::toText() const {
    static constexpr LabelledField parts[] = {
        {"Ticket", "tradeId"},  {"Account", "accountName"}, {"Currency", "currency"}, {"AmountK", "amountK"},
        {"SellBuy", "sellBuy"}, {"Open", "open"},           {"Close", "close"},       {"PL", "pl"},
        {"GrossPL", "grossPL"}, {"Roll", "roll"},           {"OpenTime", "openTime"}, {"CloseTime", "closeTime"}};
    return positionText(*this, parts);
}

}  // namespace model
