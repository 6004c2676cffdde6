// An order as the server reports it: a pending entry, a stop or limit of a position, of an entry or of a whole
// instrument, or a market order while it executes.
//
// A dynamic trailing order moves its own rate with the market between two updates from the server.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "model/commands/ContingencyType.h"
#include "model/order/ClosingRates.h"
#include "model/order/OrderStatus.h"
#include "model/rows/RowsCollection.h"

namespace model {

class Account;
class OCOOrder;
class Offer;
class OpenPosition;
class Order;

using OrderRef = std::shared_ptr<Order>;

class Order : public Row {
public:
    explicit Order(Table& table);
    ~Order() override;

    const RowFields& fields() const override;
    void init() override { recalc(); }
    void unlink() override;
    void copyServerData(const Order& source);  // with the rate as it has trailed so far

    void recalc() { recalcStopMove(); }  // after the server changed the row
    void onRateChanged() override;
    void updateStopLimitRates();  // after one of `closingOrders` was added, changed or removed

    // Fields from the server
    const std::string& orderId() const { return mOrderId; }
    void setOrderId(std::string_view id) { mOrderId = id; }
    const std::string& accountId() const { return mAccountId; }
    void setAccountId(std::string_view id) { mAccountId = id; }
    const std::string& accountName() const { return mAccountName; }
    void setAccountName(std::string_view name) { mAccountName = name; }
    std::int32_t offerId() const { return mOfferId; }
    void setOfferId(std::int32_t id) { mOfferId = id; }
    // The position that a closing order closes; an entry order shares it with its stop and limit.
    virtual const std::string& tradeId() const { return mTradeId; }
    void setTradeId(std::string_view id) { mTradeId = id; }
    const std::string& statusCode() const { return mStatusCode; }
    void setStatusCode(std::string_view code) {
        mStatusCode = code;
        mStatus = OrderStatus::fromCode(code);
    }
    std::optional<base::CivilTime> time() const { return mTime; }
    void setTime(std::optional<base::CivilTime> time) { mTime = time; }
    const std::string& sellBuy() const { return mSellBuy; }  // "B" for a buy; anything else is a sell
    void setSellBuy(std::string_view side) { mSellBuy = side; }
    const std::string& stage() const { return mStage; }  // begins with "O" for opening or "C" for closing
    void setStage(std::string_view stage) { mStage = stage; }
    std::int32_t side() const { return mSide; }  // above 0: waits above the market, below 0: below it
    void setSide(std::int32_t side) { mSide = side; }
    std::int32_t lot() const { return mLot; }
    virtual void setLot(std::int32_t lots);
    double rate() const { return mRate; }
    void setRate(double rate) { mRate = mServerRate = rate; }
    double trailingRate() const { return mTrailingRate; }  // of the market, when the order last moved
    void setTrailingRate(double rate) { mTrailingRate = mServerTrailingRate = rate; }
    std::int32_t trailingMinMove() const { return mTrailingMinMove; }  // 0 none, 1 dynamic, else a step in pips
    void setTrailingMinMove(std::int32_t pips) { mTrailingMinMove = pips; }
    std::int32_t ocoBulkId() const { return mOcoBulkId; }  // 0 for none
    void setOcoBulkId(std::int32_t id) { mOcoBulkId = id; }
    const std::string& netQuantityFlag() const { return mNetQuantityFlag; }
    void setNetQuantityFlag(std::string_view flag);  // a flag other than "Y" or "N" changes nothing
    double pegOffset() const { return mPegOffset; }
    void setPegOffset(double pips) { mPegOffset = pips; }
    std::int32_t pegBaseType() const { return mPegBaseType; }
    void setPegBaseType(std::int32_t type);
    std::optional<base::CivilTime> expireDate() const { return mExpireDate; }
    void setExpireDate(std::optional<base::CivilTime> date) { mExpireDate = date; }
    std::int32_t lifetime() const { return mLifetime; }  // seconds in which a requote can be accepted
    void setLifetime(std::int32_t seconds) { mLifetime = seconds; }
    virtual const std::string& fixType() const { return mFixType; }
    void setFixType(std::string_view type) { mFixType = type; }
    const std::string& fixStatus() const { return mFixStatus; }
    void setFixStatus(std::string_view status) { mFixStatus = status; }
    const std::string& workingIndicator() const { return mWorkingIndicator; }
    void setWorkingIndicator(std::string_view indicator) { mWorkingIndicator = indicator; }
    std::int32_t contingencyType() const { return mContingencyType; }
    void setContingencyType(std::int32_t type) { mContingencyType = type; }
    const std::string& primaryOrderId() const { return mPrimaryOrderId; }  // the entry order that it belongs to
    void setPrimaryOrderId(std::string_view id) { mPrimaryOrderId = id; }
    const std::string& timeInForce() const { return mTimeInForce; }
    void setTimeInForce(std::string_view code) { mTimeInForce = code; }

    // Derived values
    std::string_view status() const { return mStatus; }  // empty until a code was written
    std::string type() const;                            // a short code such as "SE" for an entry stop
    const std::string& currency() const { return mCurrency; }
    double amountK() const { return mAmountK; }
    double sell() const { return isBuy() ? openRate() : mRate; }  // the other side shows the position's open rate
    double buy() const { return isBuy() ? mRate : openRate(); }
    double stopMove() const { return mStopMove; }  // pips until a trailing order follows the market again
    double pipFraction() const { return mPipFraction; }
    double pipCost() const;
    std::int32_t tradingUnitSize() const;

    // Of the stop and limit attached to this order
    double stop() const { return mClosingRates.stop.rateOrOffset(); }
    double limit() const { return mClosingRates.limit.rateOrOffset(); }
    double stopPegOffset() const { return mClosingRates.stop.pegOffset; }
    double limitPegOffset() const { return mClosingRates.limit.pegOffset; }
    std::int32_t stopPegBaseType() const { return mClosingRates.stop.pegBaseType; }
    std::int32_t limitPegBaseType() const { return mClosingRates.limit.pegBaseType; }
    const std::string& stopOrderId() const { return mClosingRates.stop.orderId; }
    const std::string& limitOrderId() const { return mClosingRates.limit.orderId; }
    std::int32_t stopTrailingMinMove() const { return mClosingRates.trailingMinMove; }

    // Its kind: a buy stop and a sell limit wait above the market, a buy limit and a sell stop below it.
    bool isBuy() const { return mSellBuy == "B"; }
    bool isStopOrder() const { return isBuy() ? mSide > 0 : mSide < 0; }
    bool isLimitOrder() const { return isBuy() ? mSide < 0 : mSide > 0; }
    bool isOpeningOrder() const { return mStage.starts_with('O'); }
    bool isClosingOrder() const { return mStage.starts_with('C'); }
    bool isConditional() const { return mSide != 0; }
    bool isEntryOrder() const { return isOpeningOrder() && isConditional(); }
    bool isStopLimitOrder() const { return (isClosingOrder() && isConditional()) || !mPrimaryOrderId.empty(); }
    bool isNetQuantity() const { return mIsNetQuantity; }
    bool isNetStopOrder() const { return mIsNetQuantity && isStopOrder(); }
    bool isNetLimitOrder() const { return mIsNetQuantity && isLimitOrder(); }
    bool isInactive() const { return mWorkingIndicator == "N"; }

    // Links, maintained by the tables
    const std::shared_ptr<Offer>& offer() const { return mOffer; }
    void setOffer(std::shared_ptr<Offer> offer);
    const std::shared_ptr<Account>& account() const { return mAccount; }
    void setAccount(std::shared_ptr<Account> account);
    const std::shared_ptr<OpenPosition>& trade() const { return mTrade; }  // what a closing order closes
    void setTrade(std::shared_ptr<OpenPosition> trade) { mTrade = std::move(trade); }
    // The entry order that a stop or limit is attached to.
    const OrderRef& openingOrder() const { return mOpeningOrder; }
    void setOpeningOrder(OrderRef order);
    RowsCollection& closingOrders() const { return mClosingOrders; }  // the stop and limit attached to this order
    const std::shared_ptr<OCOOrder>& ocoOrder() const { return mOcoOrder; }
    void setOcoOrder(std::shared_ptr<OCOOrder> group) { mOcoOrder = std::move(group); }

protected:
    virtual std::int32_t orderAmount() const { return mLot; }  // what `amountK` counts
    void recalcAmountK();

private:
    double openRate() const;
    bool recalcStopMove();  // returns whether the order trails
    void trail(double step);
    void announceMove();

    double mRate = 0;
    double mServerRate = 0;  // the rate that the order returns to when it stops trailing
    double mTrailingRate = 0;
    double mServerTrailingRate = 0;
    double mStopMove = 0;
    double mPipFraction = 1;
    double mAmountK = 0;
    double mPegOffset = 0;
    std::int32_t mTrailingMinMove = 0;
    std::int32_t mSide = 0;
    std::int32_t mLot = 0;
    std::int32_t mOfferId = 0;
    std::int32_t mOcoBulkId = 0;
    std::int32_t mPegBaseType = PegBaseType::Undefined;
    std::int32_t mLifetime = 0;
    std::int32_t mContingencyType = ContingencyType::NoContingency;
    bool mIsNetQuantity = false;
    std::optional<base::CivilTime> mTime;
    std::optional<base::CivilTime> mExpireDate;
    std::string mOrderId;
    std::string mAccountId;
    std::string mAccountName;
    std::string mTradeId;
    std::string mStatusCode;
    std::string_view mStatus;
    bool mHasLostOffer = false;
    std::string mSellBuy;
    std::string mStage;
    std::string mNetQuantityFlag;
    std::string mFixType;
    std::string mFixStatus;
    std::string mWorkingIndicator;
    std::string mPrimaryOrderId;
    std::string mTimeInForce;
    std::string mCurrency;
    ClosingRates mClosingRates;

    std::shared_ptr<Offer> mOffer;
    std::shared_ptr<Account> mAccount;
    std::shared_ptr<OpenPosition> mTrade;
    std::shared_ptr<OCOOrder> mOcoOrder;
    OrderRef mOpeningOrder;
    mutable RowsCollection mClosingOrders;
};

}  // namespace model
