/*
 * Turns the packed entries of one record into price levels and into the offer's best prices, low
 * and high. Each entry is parsed, its rate is added to the base that the first entry has set, and
 * take() then stores it by its kind. The base and the best rates last as long as the reader, so
 * each record needs a new one, and readFirst must come before readNext.
 */
#include "net/quil/tables/MarketDepthReader.h"

#include <cmath>

#include "base/NumberText.h"
#include "model/offer/Offer.h"
#include "model/offer/OfferMarketDepth.h"

namespace net::quil {

namespace {

constexpr double amountFieldSize = 1000;

bool isDepthDigit(char c) { return c >= '0' && c <= '9'; }

}  // namespace

struct MarketDepthReader::Entry {
    bool tradable = true;
    char type = '0';  // 0 a sell level, 1 a buy level, 7 the day's low, 8 its high
    double amount = 0;
    double steps = 0;
    std::string_view counterParty;
};

MarketDepthReader::MarketDepthReader(model::Offer& offer, model::OfferMarketDepth& depth)
    : mOffer(offer), mDepth(depth), mStepsInOne(std::pow(10, offer.ratePrecision())) {}

std::optional<MarketDepthReader::Entry> MarketDepthReader::parse(std::string_view text) {
    Entry entry;
    // A digit in front means that there is no mark: "1250+123" is read like "T1250+123".
    if (!text.empty() && !isDepthDigit(text.front())) {
        entry.tradable = text.front() == 'T';
        text.remove_prefix(1);
    }
    if (text.empty()) return std::nullopt;
    if (isDepthDigit(text.front())) entry.type = text.front();
    text.remove_prefix(1);

    // The first sign, whichever it is: a counterparty may hold both.
    const auto sign = text.find_first_of("+-");
    if (sign == std::string_view::npos) return std::nullopt;
    entry.amount = base::toNumber(text.substr(0, sign)) * amountFieldSize;
    auto rate = text.substr(sign);
    // The search starts behind the rate's own sign, so that "-20-AB" splits into "-20" and "AB".
    if (const auto end = rate.find('-', 1); end != std::string_view::npos) {
        entry.counterParty = rate.substr(end + 1);
        rate = rate.substr(0, end);
    }
    entry.steps = base::toNumber(rate);
    // What is no price must not become one.
    if (!std::isfinite(entry.steps) || !std::isfinite(entry.amount)) return std::nullopt;
    return entry;
}

void MarketDepthReader::read(std::string_view text, bool isFirst) {
    const auto entry = parse(text);
    if (!entry) return;
    if (isFirst) mBase = 0;
    // This asks whether there is a base, not whether it is zero. Without a readable first entry
    // the others have nothing to count from and are skipped.
    if (!mBase) return;
    const double steps = *mBase + entry->steps;
    // With a precision of 5, a first "T1250+110250" gives 110250 steps or 1.1025, and a following
    // "T0100-20" gives 110230 steps or 1.1023. A first entry of a kind that take() ignores still
    // sets the base.
    if (isFirst) mBase = steps;
    take(*entry, steps / mStepsInOne);
}

void MarketDepthReader::take(const Entry& entry, double rate) {
    const auto addLevel = [&](model::PriceLadderList& side) {
        model::PriceLadder level;
        level.setRate(rate);
        level.amount = entry.amount;
        level.counterParty = entry.counterParty;
        side.addItem(std::move(level));
    };
    switch (entry.type) {
        case '0':
            // The best sell level is the highest one and the best buy level the lowest, whatever
            // order they arrive in. The tradable mark goes with the best rate, so it is set only
            // together with it.
            if (!mBestSell || rate > *mBestSell) {
                mBestSell = rate;
                mOffer.setSell(rate);
                mOffer.setSellTradable(entry.tradable);
            }
            return addLevel(mDepth.sell());
        case '1':
            if (!mBestBuy || rate < *mBestBuy) {
                mBestBuy = rate;
                mOffer.setBuy(rate);
                mOffer.setBuyTradable(entry.tradable);
            }
            return addLevel(mDepth.buy());
        case '7':
            return mOffer.setLow(rate);
        case '8':
            return mOffer.setHigh(rate);
    }
}

}  // namespace net::quil
