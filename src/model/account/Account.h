// A trading account. The server gives its balance and margins; equity and usable margin follow its open positions.
//
// The positions keep the sum of their profit and loss up to date here. A change of the sum is announced once for
// each batch of server data.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "model/enums/MarginReqType.h"
#include "model/rows/RowsCollection.h"

namespace model {

class OpenPosition;

class Account final : public Row {
public:
    using Row::Row;

    const RowFields& fields() const override;
    void init() override { recalc(); }
    void unlink() override;
    void resetTotal() override;
    void recalcTotal(const Row& row, std::int32_t sign) override;
    bool hasOldPrices() const override { return Row::hasOldPrices() || mTradesWithoutPrices > 0; }
    void copyServerData(const Account& source);

    void recalc();
    // Called before and after each change of a position's profit and loss
    void removeTradeFromSummary(const OpenPosition& position);
    void addTradeToSummary(const OpenPosition& position);
    void processUpdates();  // announces the account if its sum was touched

    // Fields from the server
    const std::string& accountId() const { return mAccountId; }
    void setAccountId(std::string_view id) { mAccountId = id; }
    const std::string& accountName() const { return mAccountName; }
    void setAccountName(std::string_view name) { mAccountName = name; }
    const std::string& traderName() const { return mTraderName; }
    void setTraderName(std::string_view name) { mTraderName = name; }
    double balance() const { return mBalance; }
    void setBalance(double money) { mBalance = money; }
    std::int32_t baseUnitSize() const { return mBaseUnitSize; }  // 0 means that of the session
    void setBaseUnitSize(std::int32_t size) { mBaseUnitSize = size; }
    std::int32_t amountLimit() const { return mAmountLimit; }  // in lots; 0 for none
    void setAmountLimit(std::int32_t lots) { mAmountLimit = lots; }
    double usdMr() const { return mUsdMr; }  // used margin, and the maintenance margin below
    void setUsdMr(double margin) { mUsdMr = margin; }
    double usdMr3() const { return mUsdMr3; }
    void setUsdMr3(double margin) { mUsdMr3 = margin; }
    double m2mEquity() const { return mM2mEquity; }  // the base of the day's profit and loss
    void setM2mEquity(double money) { mM2mEquity = money; }
    double nontradableEquity() const { return mNontradableEquity; }
    void setNontradableEquity(double money) { mNontradableEquity = money; }
    const std::string& kind() const { return mKind; }  // "36" manages other accounts
    void setKind(std::string_view kind) { mKind = kind; }
    const std::string& marginReqType() const { return mMarginReqType; }
    void setMarginReqType(std::string_view type);
    double marginReq() const { return mMarginReq; }
    void setMarginReq(double requirement) { mMarginReq = requirement; }
    double marginReqEntry() const { return mMarginReqEntry; }
    void setMarginReqEntry(double requirement) { mMarginReqEntry = requirement; }
    const std::string& leverageProfileId() const { return mLeverageProfileId; }
    void setLeverageProfileId(std::string_view id) { mLeverageProfileId = id; }
    const std::string& ownerLoginId() const { return mOwnerLoginId; }
    void setOwnerLoginId(std::string_view id) { mOwnerLoginId = id; }
    const std::string& mc() const { return mMarginCall; }  // "Y" in a margin call
    void setMc(std::string_view flag) { mMarginCall = flag; }
    const std::string& hedging() const { return mHedging; }  // "Y" allowed, "D" day netting, "0" netting
    void setHedging(std::string_view code) { mHedging = code; }

    // Derived values
    double grossPL() const { return mGrossPL; }
    double equity() const { return mEquity; }
    double usblMr() const { return mUsblMr; }
    double usblMr3() const { return mUsblMr3; }
    double usblMrPercentage() const { return mUsblMrPercentage; }  // of the equity
    double usblMr3Percentage() const { return mUsblMr3Percentage; }
    double dayPL() const { return mDayPL; }

    // Links, maintained by the tables
    RowsCollection& trades() const { return mTrades; }
    RowsCollection& orders() const { return mOrders; }

private:
    double grossPLWithout(const OpenPosition& position) const;
    void setGrossPL(double sum);
    void recalcPercentages(bool isMeaningful);

    double mBalance = 0;
    double mGrossPL = 0;
    double mUsdMr = 0;
    double mUsdMr3 = 0;
    double mM2mEquity = 0;
    double mNontradableEquity = 0;
    double mEquity = 0;
    double mUsblMr = 0;
    double mUsblMr3 = 0;
    double mUsblMrPercentage = 0;
    double mUsblMr3Percentage = 0;
    double mDayPL = 0;
    double mMarginReq = 1;
    double mMarginReqEntry = 1;
    std::int32_t mBaseUnitSize = 0;
    std::int32_t mAmountLimit = 0;
    std::int32_t mTradesWithoutPrices = 0;
    bool mNeedsRefresh = false;
    std::string mAccountId;
    std::string mAccountName;
    std::string mTraderName;
    std::string mKind;
    std::string mMarginReqType{MarginReqType::Percent};
    std::string mLeverageProfileId;
    std::string mOwnerLoginId;
    std::string mMarginCall;
    std::string mHedging;
    mutable RowsCollection mTrades;
    mutable RowsCollection mOrders;
};

// Whether an order closes the positions of the other side before it opens one. With day netting both sides stay
// open until the end of the day.
inline bool netsPositions(const Row& account) { return account.getString("hedging") == "0"; }

}  // namespace model
