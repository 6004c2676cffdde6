// One quote of one instrument, from a price server for the offers. Its fields have no markup; the IMarketQuote
// accessors add it.
#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <string>

#include "base/NumberText.h"
#include "net/session/IMarketQuote.h"

namespace model {
class OfferMarketDepth;
}

namespace net {

struct RateMessageEntry {
    std::string condition;
    bool tradable = false;
    double rate = std::numeric_limits<double>::quiet_NaN();
};

class MarketDataMessage final : public IMarketQuote {
public:
    enum EntryType { ENTRY_SELL = 0, ENTRY_BUY = 1, ENTRY_LOW = 7, ENTRY_HIGH = 8 };

    std::int32_t offerId = 0;
    std::string currency;  // the symbol; empty until it is known
    std::optional<std::string> valueDate;
    std::shared_ptr<model::OfferMarketDepth> marketDepth;
    std::optional<RateMessageEntry> sellEntry, buyEntry, lowEntry, highEntry;  // nullopt means unchanged
    double sellAdj = 0, buyAdj = 0;                                            // the offer's markups

    const std::string& instrument() const override { return currency; }
    bool hasDate() const { return mDate.has_value(); }
    base::CivilTime date() const override { return mDate.value_or(base::CivilTime()); }
    void setDate(std::optional<base::CivilTime> date) { mDate = date; }
    double bid() const override { return sellEntry ? sellEntry->rate + sellAdj : 0; }
    double ask() const override { return buyEntry ? buyEntry->rate + buyAdj : 0; }
    double volume() const override { return mVolume; }
    void setVolume(double volume) { mVolume = base::toInt32(volume); }

    // Made at its first use; null for a type that quotes don't keep.
    RateMessageEntry* getRateEntry(int type) {
        auto entry = type == ENTRY_SELL   ? &sellEntry
                     : type == ENTRY_BUY  ? &buyEntry
                     : type == ENTRY_LOW  ? &lowEntry
                     : type == ENTRY_HIGH ? &highEntry
                                          : nullptr;
        if (!entry) return nullptr;
        return *entry ? &**entry : &entry->emplace();
    }

private:
    std::optional<base::CivilTime> mDate;
    std::int32_t mVolume = 0;
};

}  // namespace net
