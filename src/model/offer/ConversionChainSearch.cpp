/*
 * Finds the offers that link a cross to the account currency. The constructor indexes the usable
 * offers by pair name; find then tries a single offer that reaches the account currency directly,
 * and after that two steps through a major currency, starting from the profit currency before the
 * contract currency. The index is filled once, so currencies and subscriptions count as they were
 * at construction.
 */
#include "model/offer/ConversionChainSearch.h"

#include <algorithm>

namespace model {

namespace {

constexpr auto multiply = ConversionType::CONV_TYPE_PROFIT;
constexpr auto divide = ConversionType::CONV_TYPE_POSITION;

constexpr std::string_view caMajorCurrencies[] = {"USD", "EUR"};  // the preferred one first

std::string pairName(std::string_view first, std::string_view second) {
    return std::string(first).append("/").append(second);
}

// The price of an index or of a metal is no rate between currencies. Some servers call every instrument Forex;
// there an index has its one currency on both sides.
bool isExchangeRate(const Offer& offer) {
    return offer.isForex() && !offer.ccy1().empty() && !offer.ccy2().empty() && offer.ccy1() != offer.ccy2();
}

}  // namespace

ConversionChainSearch::ConversionChainSearch(const std::vector<RowRef>& offers, std::string_view accountCurrency,
                                             const std::function<bool(const Offer&)>& isSubscribed)
    : mAccount(accountCurrency) {
    for (std::size_t place = 0; place < offers.size(); ++place) {
        const auto offer = asOffer(offers[place]);
        if (!isUsable(*offer, mAccount)) continue;
        mPairs[pairName(offer->ccy1(), offer->ccy2())].push_back({offer, place, isSubscribed(*offer)});
    }
}

bool ConversionChainSearch::isUsable(const Offer& offer, std::string_view accountCurrency) {
    const auto isWanted = [accountCurrency](std::string_view currency) {
        return currency == accountCurrency || std::ranges::count(caMajorCurrencies, currency) > 0;
    };
    // Lookups have the account currency or a major on one side, so an offer with neither could not
    // be found and is left out.
    return isExchangeRate(offer) && (isWanted(offer.ccy1()) || isWanted(offer.ccy2()));
}

std::optional<ConversionChain> ConversionChainSearch::find(const Offer& cross) const {
    // An empty chain says that no conversion is needed, unlike nullopt, which says that none was
    // found.
    if (!cross.isCross()) return ConversionChain{};
    if (cross.profitCurrency().empty() || cross.contractCurrency().empty()) return std::nullopt;
    if (auto chain = findDirect(cross)) return chain;
    if (auto chain = findThroughMajor(cross, cross.profitCurrency(), multiply)) return chain;
    return findThroughMajor(cross, cross.contractCurrency(), divide);
}

// The first subscribed one, other than the cross itself.
const ConversionChainSearch::Pair* ConversionChainSearch::findPair(std::string_view first, std::string_view second,
                                                                   const Offer& cross) const {
    const auto pairs = mPairs.find(pairName(first, second));
    if (pairs == mPairs.end()) return nullptr;
    // Pairs keep the order of the offer list, so the first match is the earliest one. Leaving out
    // the cross keeps it from serving as its own conversion.
    const auto found = std::ranges::find_if(
        pairs->second, [&](const Pair& pair) { return pair.isSubscribed && pair.offer.get() != &cross; });
    return found == pairs->second.end() ? nullptr : &*found;
}

std::optional<ConversionChain> ConversionChainSearch::findDirect(const Offer& cross) const {
    const std::string_view profit = cross.profitCurrency(), contract = cross.contractCurrency();
    // Tried from top to bottom. With profit currency GBP, contract currency EUR and account
    // currency CHF these are GBP/CHF, CHF/GBP, EUR/CHF and CHF/EUR. accountingConvType follows the
    // direction of the pair, convType the currency that is converted.
    const struct {
        std::string_view first, second;
        ConversionType accountingConvType, convType;
    } rules[] = {
        {profit, mAccount, multiply, multiply},
        {mAccount, profit, divide, multiply},
        {contract, mAccount, multiply, divide},
        {mAccount, contract, divide, divide},
    };
    for (const auto& rule : rules) {
        if (const auto* pair = findPair(rule.first, rule.second, cross))
            return ConversionChain{rule.convType, pair->offer, rule.accountingConvType, nullptr,
                                   ConversionType::CONV_TYPE_UNDEFINED};
    }
    return std::nullopt;
}

std::optional<ConversionChain> ConversionChainSearch::findThroughMajor(const Offer& cross,
                                                                       std::string_view currency,
                                                                       ConversionType convType) const {
    for (const auto major : caMajorCurrencies) {
        const auto* ahead = findPair(currency, major, cross);
        const auto* behind = findPair(major, currency, cross);
        if (!ahead && !behind) continue;
        // If both directions are offered, the one earlier in the offer list wins: with ahead at
        // place 7 and behind at place 3, behind is taken.
        const bool isAhead = ahead && (!behind || ahead->place < behind->place);
        ConversionChain chain{convType, nullptr, ConversionType::CONV_TYPE_UNDEFINED,
                              isAhead ? ahead->offer : behind->offer, isAhead ? multiply : divide};
        // A major that does not lead to the account currency gives way to the next. With USD as
        // account currency, USD/USD is not in the index, so EUR is tried.
        if (findAccountingOffer(major, chain)) return chain;
    }
    return std::nullopt;
}

// It may be one that nobody subscribed.
bool ConversionChainSearch::findAccountingOffer(std::string_view major, ConversionChain& chain) const {
    for (const auto type : {multiply, divide}) {
        const auto pairs = mPairs.find(type == multiply ? pairName(major, mAccount) : pairName(mAccount, major));
        if (pairs == mPairs.end()) continue;
        // The list cannot be empty, since an entry of the index is created only when its first
        // pair is added.
        chain.accountingOffer = pairs->second.front().offer;
        chain.accountingConvType = type;
        return true;
    }
    return false;
}

}  // namespace model
