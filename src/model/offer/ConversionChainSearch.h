// Looks through the offers for the best way to turn the profit of a cross into account money.
//
// One pair with the account currency is preferred to two pairs through a major currency. The profit currency is
// preferred to the contract currency, which needs a division by the cross's own rate.
#pragma once

#include <limits>
#include <string>

#include "model/offer/Offer.h"

namespace model {

class ConversionChainSearch {
public:
    // The rows are all offers of the table: the second pair may be one that nobody subscribed.
    ConversionChainSearch(const Offer& cross, std::string_view accountCurrency, const std::vector<RowRef>& offers);

    void consider(const RowRef& candidate);
    bool hasBest() const { return mPriority == 1; }  // no other candidate can win any more
    bool hasAny() const { return mPriority != none; }
    ConversionChain takeChain() { return std::move(mChain); }

private:
    static constexpr int none = std::numeric_limits<int>::max();

    void considerDirect(const RowRef& candidate);
    bool considerThroughMajor(const RowRef& candidate, std::string_view currency, int priority,
                              ConversionType convType);
    bool findAccountingOffer(std::string_view major, ConversionChain& chain) const;

    std::string mAccount;
    std::string mProfit;
    std::string mContract;
    const std::vector<RowRef>& mOffers;
    ConversionChain mChain;
    int mPriority = none;  // 1 is best
    int mMajorPriority = none;
};

}  // namespace model
