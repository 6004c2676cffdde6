// Finds the way in which the profit of a cross becomes account money, through other offers.
//
// One pair with the account currency is preferred to two pairs through a major currency. The profit currency is
// preferred to the contract currency, which needs a division by the cross's own rate. Among equals the first in the
// table's order wins.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "model/offer/Offer.h"

namespace model {

class ConversionChainSearch {
public:
    // Reads the offers of a table once; later changes of theirs don't count.
    ConversionChainSearch(const std::vector<RowRef>& offers, std::string_view accountCurrency,
                          const std::function<bool(const Offer&)>& isSubscribed);

    // Whether the offer can be a part of another one's chain.
    static bool isUsable(const Offer& offer, std::string_view accountCurrency);

    // Empty for an offer that needs no chain. Nothing is found where the pairs are missing.
    std::optional<ConversionChain> find(const Offer& cross) const;

private:
    struct Pair {
        OfferRef offer;
        std::size_t place;  // in the table
        bool isSubscribed;
    };

    const Pair* findPair(std::string_view first, std::string_view second, const Offer& cross) const;
    std::optional<ConversionChain> findDirect(const Offer& cross) const;
    std::optional<ConversionChain> findThroughMajor(const Offer& cross, std::string_view currency,
                                                    ConversionType convType) const;
    bool findAccountingOffer(std::string_view major, ConversionChain& chain) const;

    const std::string mAccount;
    std::unordered_map<std::string, std::vector<Pair>> mPairs;  // by "EUR/USD", in the table's order
};

}  // namespace model
