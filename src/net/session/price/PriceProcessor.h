// Conflates prices, so that each offer changes at most once in 200 ms however fast they arrive. Listeners for live
// quotes receive every one at once.
//
// It also detects that the device is throttling the client, as in the background, and reports that after five
// seconds, so that the server can be asked for fewer prices.
#pragma once

#include <memory>
#include <string_view>

#include "base/EventDispatcher.h"
#include "base/Timer.h"
#include "net/session/price/IPriceDecoder.h"
#include "net/session/price/PriceCache.h"

namespace net {

class IMarketDataReceiver;

inline constexpr base::EventType<base::Event> pricesSuspended{"suspended"};
inline constexpr base::EventType<base::Event> pricesResumed{"resumed"};

class PriceProcessor final : public base::EventDispatcher, public std::enable_shared_from_this<PriceProcessor> {
public:
    using Milliseconds = base::Loop::Milliseconds;
    static constexpr Milliseconds ProcessTimerDelay{200};
    static constexpr int SuspendedModeFPS = 2;
    static constexpr Milliseconds SuspendGracePeriod{5000};
    static constexpr Milliseconds ResumeGracePeriod{0};

    PriceProcessor(base::Loop& loop, std::unique_ptr<IPriceDecoder> decoder,
                   std::shared_ptr<IMarketDataReceiver> receiver, std::shared_ptr<ISymbolInfoProvider> symbols,
                   PriceCache::Clock utc = {});

    void start() { mTimer.start(); }
    void stop() { mTimer.stop(); }  // pending quotes are kept

    void receiveMarketData(std::string_view data, const QuoteCallback& quote = {});

private:
    void flush();
    void watchPace();

    base::Loop& mLoop;
    const std::unique_ptr<IPriceDecoder> mDecoder;
    const std::shared_ptr<IMarketDataReceiver> mReceiver;
    PriceCache mCache;
    base::Timer mTimer;

    Milliseconds mLastProcessTimerTick{0};  // 0: none yet
    Milliseconds mSuspendDetectedTicks{0};
    bool mSuspendDetected = false;
    bool mSuspended = false;  // as last reported
};

}  // namespace net
