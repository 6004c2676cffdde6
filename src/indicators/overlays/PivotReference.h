// The history of longer candles from which the pivot levels are computed. It loads and widens itself on demand,
// with one request at a time. After a failure it shows a status, and a timer allows the next attempt.
#pragma once

#include <chrono>
#include <optional>
#include <string>

#include "indicators/engine/LuaIndicatorHostBridge.h"
#include "indicators/engine/TradingCalendar.h"
#include "indicators/overlays/PivotLevels.h"

namespace indicators::overlays {

class PivotReference {
public:
    // The host and the chart's history must outlive it.
    PivotReference(LuaIndicatorHostBridge& host, const History& chart, prices::Period barSize,
                   std::string failureText);

    Candle candleAt(base::CivilTime date) const { return getcandle(mBarSize, date); }

    // The last trading bar before the candle that contains the date. None while it is being requested or reloaded,
    // and when the server has none.
    std::optional<PivotBar> barBefore(base::CivilTime date);

    // To be called with the cookies of the host's calls; the bars are then to be computed again.
    void onOperationFinished(int cookie, bool success);

private:
    struct Requested {
        base::CivilTime from, to;
    };

    int findBarBefore(base::CivilTime start) const;
    std::optional<base::CivilTime> weekendAround(base::CivilTime date) const;
    base::CivilTime fixFrom(base::CivilTime start) const;
    bool canRequest() const;
    void load();
    void onLoadFinished(bool success);
    void widen(base::CivilTime from, base::CivilTime to);

    LuaIndicatorHostBridge& mHost;
    const History& mChart;
    prices::Period mBarSize;
    std::chrono::milliseconds mLength;  // of a candle
    std::string mFailureText;

    History mBars;
    std::optional<Requested> mAnswered;  // the range of all requests that have succeeded
    std::optional<Requested> mPending;   // the same, including the request that is waiting
    std::optional<int> mRetryTimer;      // runs after a failure
};

}  // namespace indicators::overlays
