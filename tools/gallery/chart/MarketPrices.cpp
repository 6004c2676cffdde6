/*
 * Answers a chart's requests for bars and passes on live quotes, both from the practice broker's
 * market. The market works with instants and the chart with UTC civil times, so times are
 * converted on the way in and out.
 */
#include "gallery/chart/MarketPrices.h"

#include "base/TimeZoneManager.h"

namespace gallery {
namespace {

base::CivilTime utcOf(base::Instant time) {
    return base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(time);
}

// A missing end of the range stays missing instead of becoming some date.
std::optional<base::Instant> instantOf(std::optional<base::CivilTime> utc) {
    return utc ? std::optional(base::TimeZoneManager::instance().convertUTCToLocalTimeZone(*utc)) : std::nullopt;
}

}  // namespace

MarketPrices::MarketPrices(base::Loop& loop)
    : mLoop(loop), mMarket(loop), mQuotes(mMarket.subscribe(broker::quotesChanged, this, &MarketPrices::onQuotes)) {
    for (const auto& each : broker::instruments())
        mInstruments.addInstrument(
            std::make_shared<prices::Instrument>(std::string(each.symbol), each.digits, each.pip));
    for (const int minutes : {1, 5, 15})
        mPeriods.addSupportedPeriod({"m" + std::to_string(minutes), minutes, prices::PeriodUnit::MINUTE});
}

void MarketPrices::getHistory(std::shared_ptr<prices::ITransportListener> listener,
                              const prices::HistoryRequest& request) {
    // The answer comes from the loop, never from within getHistory. The listener and the request
    // are captured by value, so they last until then; the guard ties the call to mLifetime.
    mLoop.defer(mLifetime.guard([this, listener, request] { answer(*listener, request); }));
}

void MarketPrices::answer(prices::ITransportListener& listener, const prices::HistoryRequest& request) const {
    constexpr std::size_t barsPerAnswer = 300;
    const int offerId = broker::findInstrument(request.instrument->getName())->offerId;
    // The length can be taken as minutes because the constructor offers no other unit.
    const broker::Period period{broker::Period::Unit::minute, request.period.getLength()};
    for (const auto& bid :
         broker::PriceHistory(mLoop, mMarket)
             .candles(offerId, period, instantOf(request.from), instantOf(request.to), barsPerAnswer)) {
        // Candles hold bid prices and a spread, so the ask bar is the bid bar shifted: an open of
        // 1.08437 with a spread of 0.00012 gives 1.08449.
        listener.onPrice(
            {utcOf(bid.time),
             {bid.open, bid.high, bid.low, bid.close},
             {bid.open + bid.spread, bid.high + bid.spread, bid.low + bid.spread, bid.close + bid.spread},
             static_cast<double>(bid.volume)});
    }
    listener.onFinish();
}

void MarketPrices::onQuotes(broker::QuotesEvent& event) {
    // The event names just the offers that changed; their prices are read from the market here.
    for (const int offerId : event.offerIds) {
        const auto& quote = mMarket.quote(offerId);
        mSubscribers.deliver(broker::findInstrument(offerId)->symbol, utcOf(quote.time), quote.bid, quote.ask,
                             quote.volume);
    }
}

}  // namespace gallery
