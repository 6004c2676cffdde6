// The totals of the open positions of one instrument: the buys, the sells, and both together.
//
// It keeps lots, rates and charges as running sums and calculates profit and loss from them, so that a tick costs
// the same for one position as for a thousand.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "base/DrainableVector.h"
#include "model/order/CombinedInstrumentType.h"
#include "model/rows/Row.h"

namespace model {

class Offer;
class OpenPosition;
class Order;

class Summary : public Row {
public:
    explicit Summary(Table& table);
    ~Summary() override;

    const RowFields& fields() const override;
    void unlink() override;
    void resetTotal() override;
    void recalcTotal(const Row& row, std::int32_t sign) override;

    virtual void addTrade(const std::shared_ptr<OpenPosition>& position);
    virtual void removeTrade(const std::shared_ptr<OpenPosition>& position);
    // Called before and after a change of a position's amount, side, open rate or charges
    void onTradeUpdateStarted(const OpenPosition& position);
    void onTradeUpdateFinished(const OpenPosition& position);
    void onRateChanged() override;
    bool hasOldPrices() const override;
    void recalc();  // counts all positions again

    std::int32_t offerId() const { return mOfferId; }
    void setOfferId(std::int32_t id);
    const std::shared_ptr<Offer>& offer() const { return mOffer; }
    void setOffer(std::shared_ptr<Offer> offer);
    const std::string& currency() const { return mCurrency; }
    std::int32_t defaultSortOrder() const { return mDefaultSortOrder; }
    std::int32_t instrumentType() const { return mInstrumentType; }
    bool mixedInstrumentType() const { return mTotalType.mixedInstrumentType(); }  // of a total row
    double pipFraction() const { return mPipFraction; }

    double amountKBuy() const { return mBuy.amountK; }
    double amountKSell() const { return mSell.amountK; }
    virtual double amountK() const { return mAmountK; }  // below 0 when more is sold than bought
    std::int32_t lotBuy() const { return static_cast<std::int32_t>(mBuy.lots); }
    std::int32_t lotSell() const { return static_cast<std::int32_t>(mSell.lots); }
    // Without the positions of another value date
    std::int32_t lotBuyEnabled() const { return enabledLots(true); }
    std::int32_t lotSellEnabled() const { return enabledLots(false); }
    bool isBuyDisabled() const { return !hasEnabled(true); }
    bool isSellDisabled() const { return !hasEnabled(false); }
    double avgBuy() const { return mBuy.average(); }
    double avgSell() const { return mSell.average(); }
    double closeSell() const { return mBuy.close; }  // the rates at which the buys and the sells would close
    double closeBuy() const { return mSell.close; }
    double plBuy() const { return mBuy.money; }
    double plSell() const { return mSell.money; }
    double plBuyPips() const { return mBuy.pips; }
    double plSellPips() const { return mSell.pips; }
    double grossPL() const { return mGrossPL; }
    double netPL() const { return mNetPL; }  // with rollover and commission
    double roll() const { return mRoll; }
    std::int32_t tradesCount() const { return static_cast<std::int32_t>(mTrades.size()); }
    virtual bool isEmpty() const { return mTrades.empty(); }
    double pipCost() const;  // of the first position, as the unit size
    std::int32_t tradingUnitSize() const;

    // The stop and limit for the whole instrument
    double netStop() const { return mNetStop.rate; }
    double netLimit() const { return mNetLimit.rate; }
    double netStopMove() const { return mNetStop.move; }
    const std::string& netStopOrderId() const { return mNetStop.orderId; }
    const std::string& netLimitOrderId() const { return mNetLimit.orderId; }
    bool isNetStopOrder(const Order& order) const;
    bool isNetLimitOrder(const Order& order) const;
    void setNetStopOrder(const Order* order) { mNetStop = order ? NetOrder(*order) : NetOrder(); }
    void setNetLimitOrder(const Order* order) { mNetLimit = order ? NetOrder(*order) : NetOrder(); }
    void discoverNetStopLimit();  // looks for both among the orders of the group

protected:
    const std::vector<std::shared_ptr<OpenPosition>>& trades() const { return mTrades.all(); }
    virtual void onTradesCounted() {}  // after positions were added, changed or removed

private:
    struct Side {
        std::int64_t lots = 0;
        double lotsOpen = 0;  // the sum of open rate times lots
        double amountK = 0;
        double close = 0;
        double money = 0;
        double pips = 0;

        double average() const { return lots == 0 ? 0 : lotsOpen / static_cast<double>(lots); }
    };
    struct NetOrder {
        NetOrder() = default;
        explicit NetOrder(const Order& order);

        double rate = 0;
        double move = 0;
        std::string orderId;
    };

    void count(const OpenPosition& position, std::int32_t sign);
    void recalcPL();
    void recalcSide(Side& side, bool isBuy);
    bool hasEnabled(bool isBuy) const;
    std::int32_t enabledLots(bool isBuy) const;

    Side mBuy;
    Side mSell;
    double mAmountK = 0;
    double mGrossPL = 0;
    double mNetPL = 0;
    double mCom = 0;
    double mRoll = 0;
    std::int32_t mOfferId = 0;
    std::int32_t mDefaultSortOrder = 0;
    std::int32_t mInstrumentType;
    double mPipFraction = 1;
    std::shared_ptr<Offer> mOffer;
    base::DrainableVector<OpenPosition> mTrades;
    std::string mCurrency;
    NetOrder mNetStop;
    NetOrder mNetLimit;
    CombinedInstrumentType mTotalType;
};

}  // namespace model
