// A closed trade. The server gives its rates and its profit or loss in money; the client calculates the pips.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "model/order/CombinedInstrumentType.h"
#include "model/rows/Row.h"

namespace model {

class CalculationSettings;
class Offer;

class ClosedPosition final : public Row {
public:
    explicit ClosedPosition(Table& table);
    ~ClosedPosition() override;

    const RowFields& fields() const override;
    void unlink() override;
    void resetTotal() override;
    void recalcTotal(const Row& row, std::int32_t sign) override;
    std::string toText() const override;  // one line for the log
    void copyServerData(const ClosedPosition& source);

    void recalc();  // after the server changed the row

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
    void setLot(std::int32_t lots) { mLot = lots; }
    const std::string& sellBuy() const { return mSellBuy; }  // "B" for a buy; anything else is a sell
    void setSellBuy(std::string_view side) { mSellBuy = side; }
    bool isBuy() const { return mSellBuy == "B"; }
    double open() const { return mOpen; }
    void setOpen(double rate) { mOpen = rate; }
    double close() const { return mClose; }
    void setClose(double rate) { mClose = rate; }
    double grossPL() const { return mGrossPL; }
    void setGrossPL(double money) { mGrossPL = money; }
    double com() const { return mCom; }
    void setCom(double commission) { mCom = commission; }
    double roll() const { return mRoll; }
    void setRoll(double roll) { mRoll = roll; }
    std::optional<base::CivilTime> openTime() const { return mOpenTime; }
    void setOpenTime(std::optional<base::CivilTime> time) { mOpenTime = time; }
    std::optional<base::CivilTime> closeTime() const { return mCloseTime; }
    void setCloseTime(std::optional<base::CivilTime> time) { mCloseTime = time; }
    const std::string& valueDate() const { return mValueDate; }
    void setValueDate(std::string_view date) { mValueDate = date; }

    // Derived values
    const std::string& currency() const { return mCurrency; }
    double amountK() const { return mAmountK; }
    double pl() const { return mPL; }        // pips times trading units, one decimal
    double lotPL() const { return mLotPL; }  // pips, one decimal
    double visiblePL() const;                // one of the two, as the user has chosen
    std::int32_t instrumentType() const { return mInstrumentType; }
    bool mixedInstrumentType() const { return mTotalType.mixedInstrumentType(); }  // of a total row
    std::int32_t tradingUnitSize() const;
    double pipCost() const;
    double pipFraction() const { return mPipFraction; }
    std::int32_t baseUnitSize() const { return mBaseUnitSize; }  // the account's; no pips before it is known
    void setBaseUnitSize(std::int32_t size);                     // 0 means that of the session

    const std::shared_ptr<Offer>& offer() const { return mOffer; }
    void setOffer(std::shared_ptr<Offer> offer);

private:
    std::int32_t mOfferId = 0;
    std::int32_t mLot = 0;
    std::int32_t mBaseUnitSize = 0;
    bool mHasSessionUnit = false;  // the account has none; it can arrive after the trades
    std::int32_t mInstrumentType;
    double mOpen = 0;
    double mClose = 0;
    double mPL = 0;
    double mLotPL = 0;
    double mGrossPL = 0;
    double mCom = 0;
    double mRoll = 0;
    double mAmountK = 0;
    double mPipFraction = 1;
    std::optional<base::CivilTime> mOpenTime;
    std::optional<base::CivilTime> mCloseTime;
    std::string mTradeId;
    std::string mAccountId;
    std::string mAccountName;
    std::string mSellBuy;
    std::string mValueDate;
    std::string mCurrency;
    const CalculationSettings* mSettings;  // null once the model is destroyed
    std::shared_ptr<Offer> mOffer;
    CombinedInstrumentType mTotalType;
};

}  // namespace model
