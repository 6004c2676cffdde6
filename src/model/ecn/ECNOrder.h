// A row of the ECN orders table. It is one of three things: an order, one fill of an order, or the pending row that
// stands for the unfilled rest of an order. An order sums up its fills and lists them as its child rows.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "model/order/Order.h"
#include "model/rows/IRowsGroup.h"

namespace model {

class ECNOrder final : public Order, public IRowsGroup {
public:
    using Ref = std::shared_ptr<ECNOrder>;
    using Order::Order;

    const RowFields& fields() const override;
    void unlink() override;
    void copyECNData(const ECNOrder& source);

    void attachFilledOrder(const Ref& fill);
    void commitChanges();  // recomputes the figures below, and updates the pending row
    void dropPendingRow();

    std::int32_t groupId() const override;
    RowsCollection& childRows() override { return mFilledOrders; }
    const RowsCollection& filledOrders() const { return mFilledOrders; }

    // As the server says
    const std::string& ecnOrderId() const { return mEcnOrderId; }
    void setEcnOrderId(std::string_view id) { mEcnOrderId = id; }
    double roll() const { return mRoll; }
    void setRoll(double roll) { mRoll = roll; }
    const std::string& quoteID() const { return mQuoteId; }
    void setQuoteID(std::string_view id) { mQuoteId = id; }
    double usedMargin() const { return mUsedMargin; }
    void setUsedMargin(double margin) { mUsedMargin = margin; }
    const std::string& valueDate() const { return mValueDate; }
    void setValueDate(std::string_view date) { mValueDate = date; }
    double grossPL() const { return mGrossPL; }
    void setGrossPL(double money) { mGrossPL = money; }
    double close() const { return mClose; }
    void setClose(double rate) { mClose = rate; }
    const std::string& traderName() const { return mTraderName; }
    void setTraderName(std::string_view name) { mTraderName = name; }
    double originalRate() const { return mOriginalRate; }
    void setOriginalRate(double rate) { mOriginalRate = rate; }
    std::int32_t filledAmount() const { return mFilledAmount; }  // above 0 for a fill
    void setFilledAmount(std::int32_t lots) { mFilledAmount = lots; }
    std::int32_t originalAmount() const { return mOriginalAmount; }
    void setOriginalAmount(std::int32_t lots) { mOriginalAmount = lots; }
    void setLot(std::int32_t lots) override;

    // An order shows these of its fills, and a fill shows the type of its order.
    double com() const { return isPartialFill() ? mCom : mFilledCom; }
    void setCom(double commission) { mCom = commission; }
    std::optional<base::CivilTime> openTime() const;
    void setOpenTime(std::optional<base::CivilTime> time) { mOpenTime = time; }
    const std::string& tradeId() const override;
    const std::string& fixType() const override;

    bool isPendingFill() const { return mIsPendingFill; }
    bool isPartialFill() const { return mFilledAmount > 0 || mOriginalOrder; }  // a fill or the pending row
    const Ref& originalOrder() const { return mOriginalOrder; }                 // of a child row

    std::string_view ecnType() const;
    double limitRate() const { return mOriginalOrder ? mOriginalOrder->limitRate() : mLimitRate; }
    double triggerRate() const { return mTriggerRate; }
    double filledRate() const { return mFilledRate; }
    double filledAmountK() const { return mFilledAmountK; }
    double counterAmountK() const { return mFilledAmountK * mFilledRate; }
    std::int32_t counterAmountPrecision() const;
    std::string dealtCurrency() const;
    std::optional<base::CivilTime> orderTime() const { return mOriginalOrder ? mOriginalOrder->time() : time(); }
    double slippage() const { return mSlippage; }  // pips

private:
    std::int32_t orderAmount() const override;
    bool isExecuted() const { return status() == OrderStatus::EXECUTED; }
    Ref self() { return std::static_pointer_cast<ECNOrder>(shared_from_this()); }
    void addChild(const Ref& fill);
    std::int64_t sumFills();  // gives the filled lots
    void updatePendingRow(std::int64_t filledLots);

    std::string mEcnOrderId, mQuoteId, mValueDate, mTraderName;
    double mRoll = 0, mCom = 0, mUsedMargin = 0, mGrossPL = 0, mClose = 0, mOriginalRate = 0;
    std::int32_t mFilledAmount = 0, mOriginalAmount = 0;
    std::optional<base::CivilTime> mOpenTime;
    bool mIsPendingFill = false;

    double mLimitRate = 0, mTriggerRate = 0, mFilledRate = 0, mFilledAmountK = 0, mFilledCom = 0, mSlippage = 0;

    Ref mOriginalOrder;
    Ref mSolidFill;         // the only fill, if it executed the whole order; it is no child row
    Ref mPendingExecution;  // never joins the table
    RowsCollection mFilledOrders;
};

}  // namespace model
