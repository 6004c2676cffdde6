/*
 * Keeps an account's equity, usable margins and day result in step with its balance and the summed
 * profit and loss of its positions. A position is taken out of the sum with its old amount and put
 * back with the new one; both steps go through setGrossPL, which recalculates the derived values
 * and marks the account for processUpdates to announce. An account can also serve as a totals row,
 * which resetTotal clears and recalcTotal fills from other accounts.
 */
#include "model/account/Account.h"

#include <cmath>

#include "model/order/OpenPosition.h"

namespace model {

namespace {

// Entries without a setter are derived values or links and can only be read by name.
// "accountUsblMrg" and "accountEquity" are second names for usblMr and equity. netsPositions looks
// up "hedging" by this name.
constexpr RowField accountFields[] = {
    field<&Account::accountId, &Account::setAccountId>("accountId"),
    field<&Account::accountName, &Account::setAccountName>("accountName"),
    field<&Account::balance, &Account::setBalance>("balance"),
    field<&Account::traderName, &Account::setTraderName>("traderName"),
    field<&Account::baseUnitSize, &Account::setBaseUnitSize>("baseUnitSize"),
    field<&Account::amountLimit, &Account::setAmountLimit>("amountLimit"),
    field<&Account::equity>("equity"),
    field<&Account::dayPL>("dayPL"),
    field<&Account::usdMr, &Account::setUsdMr>("usdMr"),
    field<&Account::usblMr>("usblMr"),
    field<&Account::usblMrPercentage>("usblMrPercentage"),
    field<&Account::usdMr3, &Account::setUsdMr3>("usdMr3"),
    field<&Account::usblMr3>("usblMr3"),
    field<&Account::usblMr3Percentage>("usblMr3Percentage"),
    field<&Account::grossPL>("grossPL"),
    field<&Account::usblMr>("accountUsblMrg"),
    field<&Account::equity>("accountEquity"),
    field<&Account::m2mEquity, &Account::setM2mEquity>("m2mEquity"),
    field<&Account::nontradableEquity, &Account::setNontradableEquity>("nontradableEquity"),
    field<&Account::kind, &Account::setKind>("kind"),
    field<&Account::marginReqType, &Account::setMarginReqType>("marginReqType"),
    field<&Account::marginReq, &Account::setMarginReq>("marginReq"),
    field<&Account::marginReqEntry, &Account::setMarginReqEntry>("marginReqEntry"),
    field<&Account::leverageProfileId, &Account::setLeverageProfileId>("leverageProfileId"),
    field<&Account::ownerLoginId, &Account::setOwnerLoginId>("ownerLoginId"),
    field<&Account::mc, &Account::setMc>("mc"),
    field<&Account::hedging, &Account::setHedging>("hedging"),
    field<&Account::trades>("trades"),
    field<&Account::orders>("orders"),
};

}  // namespace

const RowFields& Account::fields() const {
    static const RowFields fields(accountFields);
    return fields;
}

void Account::unlink() {
    mTrades.abandon();
    mOrders.abandon();
}

// Leaves out the links, the profit and loss sum and everything derived, so the copy's equity stays
// 0 until recalc() runs on it.
void Account::copyServerData(const Account& source) {
    mAccountId = source.mAccountId;
    mAccountName = source.mAccountName;
    mBalance = source.mBalance;
    mTraderName = source.mTraderName;
    mBaseUnitSize = source.mBaseUnitSize;
    mUsdMr = source.mUsdMr;
    mUsdMr3 = source.mUsdMr3;
    mMarginCall = source.mMarginCall;
    mM2mEquity = source.mM2mEquity;
    mNontradableEquity = source.mNontradableEquity;
    mAmountLimit = source.mAmountLimit;
    mHedging = source.mHedging;
    mKind = source.mKind;
    mMarginReqType = source.mMarginReqType;
    mMarginReq = source.mMarginReq;
    mMarginReqEntry = source.mMarginReqEntry;
    mLeverageProfileId = source.mLeverageProfileId;
    mOwnerLoginId = source.mOwnerLoginId;
}

// An empty type counts as percent; any other unknown text counts as money.
void Account::setMarginReqType(std::string_view type) {
    mMarginReqType = type.empty() || type == MarginReqType::Percent ? MarginReqType::Percent : MarginReqType::Money;
}

// A huge or infinite amount has swallowed the others in the sum; subtracting it would not bring them back.
void Account::removeTradeFromSummary(const OpenPosition& position) {
    constexpr double largestExactAmount = 1e9;
    // The position must still report the prices and the amount it had when it was added, or the
    // count and the sum drift.
    if (position.lacksPrices()) --mTradesWithoutPrices;
    // With 1e20 in the sum, an added 5 is lost to rounding, and subtracting 1e20 would leave 0
    // instead of 5. NaN fails this comparison as well, so it also leads to a fresh sum.
    const bool canSubtract = std::abs(position.grossPL()) < largestExactAmount;
    setGrossPL(canSubtract ? mGrossPL - position.grossPL() : grossPLWithout(position));
}

// The position has to be in mTrades already: while that list is empty, setGrossPL replaces the sum
// by 0.
void Account::addTradeToSummary(const OpenPosition& position) {
    if (position.lacksPrices()) ++mTradesWithoutPrices;
    setGrossPL(mGrossPL + position.grossPL());
}

double Account::grossPLWithout(const OpenPosition& position) const {
    double sum = 0;
    for (const auto& row : mTrades.all()) {
        if (row.get() != &position) sum += static_cast<const OpenPosition&>(*row).grossPL();
    }
    return sum;
}

void Account::setGrossPL(double sum) {
    mGrossPL = mTrades.empty() ? 0 : sum;  // without positions, no rounding error may remain
    recalc();
    mNeedsRefresh = true;
}

// With balance 1000, profit 200, used margin 300 and m2mEquity 1100, equity is 1200, usable margin
// 900 (75%) and the day's result 100.
void Account::recalc() {
    mEquity = mBalance + mGrossPL;
    mUsblMr = mEquity - mUsdMr;
    mUsblMr3 = mEquity - mUsdMr3;
    mDayPL = mEquity - mM2mEquity - mNontradableEquity;
    recalcPercentages(mEquity > 0 && mUsblMr > 0);
}

// Callers pass true only for a positive equity, which rules out a division by zero.
void Account::recalcPercentages(bool isMeaningful) {
    mUsblMrPercentage = isMeaningful ? mUsblMr * 100 / mEquity : 0;
    mUsblMr3Percentage = isMeaningful ? mUsblMr3 * 100 / mEquity : 0;
}

void Account::processUpdates() {
    if (!mNeedsRefresh) return;
    // Cleared before the announcement, so that a change made by a listener marks the account
    // again.
    mNeedsRefresh = false;
    fireRowChanged();
}

void Account::resetTotal() {
    mBalance = mEquity = mDayPL = mUsdMr = mUsblMr = mUsdMr3 = mUsblMr3 = mGrossPL = 0;
    mUsblMrPercentage = mUsblMr3Percentage = 0;
}

// The row must be an Account; a sign of -1 takes out what 1 added. Percentages are worked out from
// the sums, not added: usable 500 of 1000 and 3000 of 3000 give 87.5%. Unlike in recalc(), a
// negative usable margin gives a negative percentage here.
void Account::recalcTotal(const Row& row, std::int32_t sign) {
    auto& account = static_cast<const Account&>(row);
    for (auto field : {&Account::mBalance, &Account::mEquity, &Account::mDayPL, &Account::mUsdMr, &Account::mUsblMr,
                       &Account::mUsdMr3, &Account::mUsblMr3, &Account::mGrossPL}) {
        this->*field += sign * account.*field;
    }
    recalcPercentages(mEquity > 0 && mUsblMr != 0);
}

}  // namespace model
