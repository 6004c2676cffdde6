/*
 * Reads the extended form by cutting off the leading bytes and leaving the rest to the base
 * decoder, which calls back for the time and volume in front of each quote's entries.
 */
#include "net/session/price/ByteArrayPriceDecoderEx.h"

#include "base/Log.h"
#include "net/session/price/ByteArrayDecoderBase.h"
#include "net/session/price/MarketDataMessage.h"

namespace net {

namespace {

constexpr std::size_t headSize = 3;                     // whatever a server puts there
constexpr base::CivilTime epoch(1'262'304'000'000);     // 2010-01-01 00:00 UTC
constexpr double latest = 100.0 * 366 * 24 * 3600'000;  // a century: what lies behind it is no time of a quote

}  // namespace

void ByteArrayPriceDecoderEx::decodeData(std::string_view data, PriceCache& cache, const QuoteCallback& quote) {
    // At least one byte must remain after the head, since the base decoder has nothing to do with
    // empty data.
    if (data.size() <= headSize) return base::Log::debug("ERROR:  Invalid MarketData. Skipping those data");
    ByteArrayPriceDecoder::decodeData(data.substr(headSize), cache, quote);
}

void ByteArrayPriceDecoderEx::readMarketDataHeader(base::ByteReader& in, MarketDataMessage& message) const {
    const double time = ByteArrayDecoderBase::readLongInteger(in);
    // The limit also keeps the cast below within 64 bits, as a long run of groups can make the
    // double far larger. A time of 86,400,000 gives 2010-01-02 00:00 UTC.
    const bool timeCame = !in.failed() && time < latest;
    if (timeCame) message.setDate(epoch + std::chrono::milliseconds(static_cast<std::int64_t>(time)));
    // Read even when the time was dropped, because the number of runs comes right after it.
    const double volume = ByteArrayDecoderBase::readLongInteger(in);
    if (!in.failed()) message.setVolume(volume);
}

}  // namespace net
