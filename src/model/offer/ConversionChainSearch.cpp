#include "model/offer/ConversionChainSearch.h"

#include "model/offer/OffersTable.h"

namespace model {

namespace {

constexpr auto multiply = ConversionType::CONV_TYPE_PROFIT;
constexpr auto divide = ConversionType::CONV_TYPE_POSITION;

bool isPair(const Offer& offer, std::string_view first, std::string_view second) {
    return offer.ccy1() == first && offer.ccy2() == second;
}

}  // namespace

ConversionChainSearch::ConversionChainSearch(const Offer& cross, std::string_view accountCurrency,
                                             const std::vector<RowRef>& offers)
    : mAccount(accountCurrency),
      mProfit(cross.profitCurrency()),
      mContract(cross.contractCurrency()),
      mOffers(offers) {}

void ConversionChainSearch::consider(const RowRef& candidate) {
    const auto& offer = static_cast<const Offer&>(*candidate);
    if (offer.ccy1().empty() || offer.ccy2().empty()) return;
    considerDirect(candidate);
    if (mPriority <= 4) return;
    if (considerThroughMajor(candidate, mProfit, 5, multiply)) return;
    considerThroughMajor(candidate, mContract, 6, divide);
}

void ConversionChainSearch::considerDirect(const RowRef& candidate) {
    const struct {
        std::string_view first, second;
        ConversionType accountingConvType, convType;
    } rules[] = {
        {mProfit, mAccount, multiply, multiply},
        {mAccount, mProfit, divide, multiply},
        {mContract, mAccount, multiply, divide},
        {mAccount, mContract, divide, divide},
    };
    int priority = 0;
    for (const auto& rule : rules) {
        if (++priority >= mPriority) return;
        if (!isPair(static_cast<const Offer&>(*candidate), rule.first, rule.second)) continue;
        mPriority = priority;
        mChain = {rule.convType, asOffer(candidate), rule.accountingConvType, nullptr,
                  ConversionType::CONV_TYPE_UNDEFINED};
    }
}

// The candidate pairs the cross's currency with a major one, for which the second pair is looked up.
bool ConversionChainSearch::considerThroughMajor(const RowRef& candidate, std::string_view currency, int priority,
                                                 ConversionType convType) {
    const auto& offer = static_cast<const Offer&>(*candidate);
    const bool isFirst = offer.ccy1() == currency;
    if (!isFirst && offer.ccy2() != currency) return false;
    const std::string_view major = isFirst ? offer.ccy2() : offer.ccy1();
    const int majorPriority = OffersTable::getMajorPriority(major);
    if (majorPriority < 0 || mPriority < priority) return false;
    if (mPriority == priority && majorPriority >= mMajorPriority) return false;

    ConversionChain chain{convType, nullptr, ConversionType::CONV_TYPE_UNDEFINED, asOffer(candidate),
                          isFirst ? multiply : divide};
    if (!findAccountingOffer(major, chain)) return false;
    mChain = std::move(chain);
    mPriority = priority;
    mMajorPriority = majorPriority;
    return true;
}

bool ConversionChainSearch::findAccountingOffer(std::string_view major, ConversionChain& chain) const {
    for (const auto type : {multiply, divide}) {
        const std::string_view first = type == multiply ? major : std::string_view(mAccount);
        const std::string_view second = type == multiply ? std::string_view(mAccount) : major;
        for (const auto& row : mOffers) {
            if (!isPair(static_cast<const Offer&>(*row), first, second)) continue;
            chain.accountingOffer = asOffer(row);
            chain.accountingConvType = type;
            return true;
        }
    }
    return false;
}

}  // namespace model
