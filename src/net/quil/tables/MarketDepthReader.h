// Reads the packed entries of a market depth: "T1250+123" is a tradable buy level of 250 thousand at 123 rate
// steps.
//
// An entry is a mark ("T" or nothing for tradable, anything else for not), a digit for its kind, the amount in
// thousands, the rate with its sign, and "-" with a counterparty. The first entry's rate is absolute, all others
// count from it.
#pragma once

#include <optional>
#include <string_view>

namespace model {
class Offer;
class OfferMarketDepth;
}  // namespace model

namespace net::quil {

class MarketDepthReader {
public:
    // Entries go into the depth, and the best ones with the day's low and high into the offer.
    MarketDepthReader(model::Offer& offer, model::OfferMarketDepth& depth);

    void readFirst(std::string_view entry) { read(entry, true); }
    void readNext(std::string_view entry) { read(entry, false); }

private:
    struct Entry;

    static std::optional<Entry> parse(std::string_view text);
    void read(std::string_view text, bool isFirst);
    void take(const Entry& entry, double rate);

    model::Offer& mOffer;
    model::OfferMarketDepth& mDepth;
    const double mStepsInOne;
    std::optional<double> mBase;  // in rate steps
    std::optional<double> mBestSell, mBestBuy;
};

}  // namespace net::quil
