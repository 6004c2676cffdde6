/*
 * Walks through blocks of quotes and writes each quote into the cached message of its offer. A
 * block starts with its number of quotes; a quote has an offer number, a header that a derived
 * form may fill, a number of runs, and the entries of those runs. Nothing tells the length of a
 * quote, so each field must be read even when its value is not wanted. The callback comes after
 * the last entry of a quote.
 */
#include "net/session/price/ByteArrayPriceDecoder.h"

#include "base/Log.h"
#include "base/NumberText.h"
#include "model/offer/OfferMarketDepth.h"
#include "net/session/price/ByteArrayDecoderBase.h"
#include "net/session/price/ISymbolInfoProvider.h"
#include "net/session/price/PriceCache.h"

namespace net {

namespace {

using Values = ByteArrayDecoderBase;

// True when another entry of the same run follows.
bool readEntry(base::ByteReader& in, MDEntry& entry) {
    const auto type = in.readUint8();
    entry.entryType = Values::unsignedByteToInteger(type);
    entry.price = Values::readScaledNumber(in);
    entry.amount = Values::readScaledNumber(in);
    const auto flags = in.readUint8();
    entry.tradable = Values::unsignedByteToBoolean(flags);
    // The top bit of the flags tells whether a counterparty follows; reading one that is not there
    // would shift all later fields.
    if (Values::isStopFlagBitSet(flags)) entry.counterParty = Values::readASCIIString(in).value_or("");
    return Values::isStopFlagBitSet(type);
}

}  // namespace

void ByteArrayPriceDecoder::decodeData(std::string_view data, PriceCache& cache, const QuoteCallback& quote) {
    if (data.empty()) return base::Log::debug("ERROR:  Invalid MarketData. Skipping those data");
    base::ByteReader in(data);
    while (!in.atEnd()) {
        for (int quotes = Values::unsignedByteToInteger(in.readUint8()); quotes > 0 && !in.failed(); --quotes) {
            readQuote(in, cache, quote);
        }
    }
}

void ByteArrayPriceDecoder::readQuote(base::ByteReader& in, PriceCache& cache, const QuoteCallback& quote) const {
    const auto offerId = base::toInt32(Values::readLongInteger(in));
    if (in.failed()) return;
    MarketDataMessage ignored;
    auto* known = cache.createPriceById(offerId);
    auto& message = known ? *known : ignored;
    // A quote of an unknown offer is still read, into a scratch message, to reach the next quote.
    // The scratch message needs a depth because processEntry adds levels to it.
    if (!known) ignored.marketDepth = std::make_shared<model::OfferMarketDepth>();

    readMarketDataHeader(in, message);
    int runs = Values::unsignedByteToInteger(in.readUint8());
    // A quote without runs ends here: its header values are kept, but the callback is not called.
    if (runs == 0 || in.failed()) return;
    if (auto info = mSymbols->getInfo(offerId)) message.currency = std::move(info->name);

    bool seen[2] = {false, false};  // a sell entry, a buy entry
    while (runs > 0) {
        MDEntry entry;
        const bool more = readEntry(in, entry);
        if (in.failed()) return;
        const bool isSide = entry.entryType < 2;
        // The side is tested first because other types, up to 127, would index past the array. The
        // marks last for the whole quote, not just for one run.
        const bool first = isSide && !std::exchange(seen[entry.entryType], true);
        processEntry(message, first, std::move(entry));
        // Runs are counted, not entries: with two runs, the type bytes 0x00, 0x80, 0x81 make three
        // entries, the first two in one run.
        if (!more) --runs;
    }
    if (known && quote) quote(message);
}

}  // namespace net
