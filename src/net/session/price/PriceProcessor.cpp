#include "net/session/price/PriceProcessor.h"

#include "base/Log.h"
#include "net/session/price/IMarketDataReceiver.h"
#include "net/session/price/ISymbolInfoProvider.h"

namespace net {

PriceProcessor::PriceProcessor(base::Loop& loop, std::unique_ptr<IPriceDecoder> decoder,
                               std::shared_ptr<IMarketDataReceiver> receiver,
                               std::shared_ptr<ISymbolInfoProvider> symbols, PriceCache::Clock utc)
    : mLoop(loop),
      mDecoder(std::move(decoder)),
      mReceiver(std::move(receiver)),
      mCache(loop, std::move(symbols), std::move(utc)),
      mTimer(loop, ProcessTimerDelay, [this] { flush(); }) {}

void PriceProcessor::receiveMarketData(std::string_view data, const QuoteCallback& quote) {
    const auto keepAlive = weak_from_this().lock();  // a listener may end the connection
    mDecoder->decodeData(data, mCache, quote);
}

void PriceProcessor::flush() {
    const auto keepAlive = weak_from_this().lock();
    if (mLastProcessTimerTick.count() == 0) mLastProcessTimerTick = mLoop.now();
    mReceiver->startReceiving();
    for (const auto& [offerId, message] : mCache.takeAll()) mReceiver->receiveMarketData(message);
    mReceiver->stopReceiving();
    watchPace();
}

void PriceProcessor::watchPace() {
    constexpr Milliseconds slowPace{1000 / SuspendedModeFPS};
    const auto now = mLoop.now();
    const bool detected = now - mLastProcessTimerTick >= slowPace;
    mLastProcessTimerTick = now;
    if (detected != mSuspendDetected) {
        mSuspendDetected = detected;
        mSuspendDetectedTicks = now;
        base::Log::debug(detected == mSuspended ? "Suspend/resume was canceled"
                         : detected             ? "Suspend detected. Start the grace period"
                                                : "Resume detected. Start the grace period");
    }
    const auto grace = mSuspendDetected ? SuspendGracePeriod : ResumeGracePeriod;
    if (mSuspendDetected == mSuspended || mSuspendDetectedTicks + grace > now) return;
    mSuspended = mSuspendDetected;
    dispatch(base::Event(mSuspended ? pricesSuspended : pricesResumed));
}

}  // namespace net
