// An open trade. It follows the rates of its instrument to give its profit or loss if it were closed now.
//
// Profit and loss exist only while both instrument and account are known. Every change of them also corrects the
// account's sum and the summaries, so that these are always consistent.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "model/order/ClosingRates.h"
#include "model/order/CombinedInstrumentType.h"
#include "model/rows/RowsCollection.h"

namespace model {

class Account;
class CalculationSettings;
class Offer;
class Order;
class Summary;

class OpenPosition final : public Row {
public:
    explicit OpenPosition(Table& table);
    ~OpenPosition() override;

    const RowFields& fields() const override;
    void unlink() override;
    void resetTotal() override;
    void recalcTotal(const Row& row, std::int32_t sign) override;
    std::string toText() const override;  // one line for the log
    void copyServerData(const OpenPosition& source);

    void onRateChanged() override;
    bool hasOldPrices() const override { return Row::hasOldPrices() || mLacksPrices; }
    bool lacksPrices() const { return mLacksPrices; }  // the server sends none for its instrument
    double calcGrossPL(double rate) const;             // in account money, if the trade closed at this rate

    // Fields from the server
    const std::string& tradeId() const { return mTradeId; }
    void setTradeId(std::string_view id) { mTradeId = id; }
    std::int32_t offerId() const { return mOfferId; }
    void setOfferId(std::int32_t id) { mOfferId = id; }
    const std::string& accountId() const { return mAccountId; }
    void setAccountId(std::string_view id) { mAccountId = id; }
    const std::string& accountName() const { return mAccountName; }
    void setAccountName(std::string_view name) { mAccountName = name; }
    std::int32_t lot() const { return mLot; }
    void setLot(std::int32_t lots);
    const std::string& sellBuy() const { return mSellBuy; }  // "B" for a buy; anything else is a sell
    void setSellBuy(std::string_view side);
    bool isBuy() const { return mSellBuy == "B"; }
    double open() const { return mOpen; }
    void setOpen(double rate);
    double roll() const { return mRoll; }
    void setRoll(double roll);
    double com() const { return mCom; }
    void setCom(double commission);
    std::optional<base::CivilTime> time() const { return mTime; }
    void setTime(std::optional<base::CivilTime> time) { mTime = time; }
    const std::string& valueDate() const { return mValueDate; }
    void setValueDate(std::string_view date) { mValueDate = date; }
    double usedMargin() const { return mUsedMargin; }
    void setUsedMargin(double margin) { mUsedMargin = margin; }
    const std::string& openOrderId() const { return mOpenOrderId; }
    void setOpenOrderId(std::string_view id) { mOpenOrderId = id; }

    // At the present rates
    const std::string& currency() const { return mCurrency; }
    void setCurrency(std::string_view symbol) { mCurrency = symbol; }
    double amountK() const { return mAmountK; }
    double close() const { return mClose; }
    double pl() const { return mPL; }        // pips times trading units, one decimal
    double lotPL() const { return mLotPL; }  // pips, one decimal
    double visiblePL() const;                // one of the two, as the user has chosen
    double grossPL() const { return mGrossPL; }
    bool isDisabled() const;  // belongs to another value date than the instrument
    bool nonTradableClose() const;
    std::int32_t instrumentType() const { return mInstrumentType; }
    bool mixedInstrumentType() const { return mTotalType.mixedInstrumentType(); }  // of a total row
    std::int32_t baseUnitSize() const { return mBaseUnitSize; }
    std::int32_t tradingUnitSize() const;
    double pipCost() const;
    double pipFraction() const { return mPipFraction; }

    // Of the orders that close this trade
    double stop() const { return mClosingRates.stop.rate; }
    double stopMove() const { return mClosingRates.stopMove; }
    std::int32_t trailingMinMove() const { return mClosingRates.trailingMinMove; }
    const std::string& stopOrderId() const { return mClosingRates.stop.orderId; }
    double limit() const { return mClosingRates.limit.rate; }
    const std::string& limitOrderId() const { return mClosingRates.limit.orderId; }
    const RowsCollection& closingOrders() const { return mClosingOrders; }
    void addClosingOrder(const std::shared_ptr<Order>& order);
    void removeClosingOrder(const std::shared_ptr<Order>& order);
    void releaseClosingOrders();  // call it when the trade is removed; its last stop and limit stay readable
    void updateStopLimitRates();  // after one of these orders changed

    // Links, maintained by the tables
    const std::shared_ptr<Offer>& offer() const { return mOffer; }
    void setOffer(std::shared_ptr<Offer> offer);
    const std::shared_ptr<Account>& account() const { return mAccount; }
    void setAccount(std::shared_ptr<Account> account);
    const std::vector<std::shared_ptr<Summary>>& summaries() const { return mSummaries; }
    void attachSummary(const std::shared_ptr<Summary>& summary);
    void detachSummary(const std::shared_ptr<Summary>& summary);

private:
    template <class T>
    void change(T& member, T value);
    void recalc();
    void recalcPL();

    double mOpen = 0;
    double mClose = 0;
    double mPL = 0;
    double mLotPL = 0;
    double mGrossPL = 0;
    double mAmountK = 0;
    double mPipFraction = 1;
    bool mLacksPrices = false;
    std::int32_t mLot = 0;
    std::int32_t mBaseUnitSize;
    std::int32_t mInstrumentType;
    std::int32_t mOfferId = 0;
    const CalculationSettings* mSettings;  // null once the model is destroyed
    std::shared_ptr<Offer> mOffer;
    std::shared_ptr<Account> mAccount;
    std::string mSellBuy;
    std::string mValueDate;
    std::string mCurrency;

    double mRoll = 0;
    double mCom = 0;
    double mUsedMargin = 0;
    std::optional<base::CivilTime> mTime;
    std::string mTradeId;
    std::string mAccountId;
    std::string mAccountName;
    std::string mOpenOrderId;
    ClosingRates mClosingRates;
    CombinedInstrumentType mTotalType;
    RowsCollection mClosingOrders;
    std::vector<std::shared_ptr<Summary>> mSummaries;
};

}  // namespace model
