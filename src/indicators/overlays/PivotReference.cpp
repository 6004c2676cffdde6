/*
 * Finds the bar that pivot levels are computed from, in a history requested from the host on first
 * use. A lookup that the loaded range can't answer starts a request and returns nothing, so the
 * caller has to ask again once onOperationFinished has run. mPending and mRetryTimer together hold
 * back further requests until the current one or the wait after a failure is over.
 */
#include "indicators/overlays/PivotReference.h"

#include <algorithm>
#include <utility>

namespace indicators::overlays {

namespace {

enum PivotCookie { referenceCookie = 1, retryCookie = 2 };
constexpr double retrySeconds = 10;

}  // namespace

PivotReference::PivotReference(LuaIndicatorHostBridge& host, const History& chart, prices::Period barSize,
                               std::string failureText)
    : mHost(host),
      mChart(chart),
      mBarSize(barSize),
      mLength(candleAt(host.getServerTime()).length()),
      mFailureText(std::move(failureText)) {}

std::optional<PivotBar> PivotReference::barBefore(base::CivilTime date) {
    if (!mBars && canRequest()) load();
    // Bars may already be present while the first request is still open, so mAnswered decides, not
    // the size alone.
    if (!mAnswered || mBars.size() == 0 || mHost.isReloading(mBars)) return std::nullopt;

    const auto start = candleAt(date).start;
    const auto newest = mBars.date(mBars.last());
    // The comparison with mAnswered->to stops a range the server has left empty from being
    // requested again and again.
    if (!mChart.isAlive() && start > newest && start > mAnswered->to) {
        if (canRequest()) widen(newest, candleAt(mChart.date(mChart.last())).start);
        return std::nullopt;
    }

    const int bar = findBarBefore(start);
    if (bar < 0) {
        if (fixFrom(start) < mAnswered->from && canRequest()) widen(fixFrom(start), mBars.date(0));
        return std::nullopt;
    }
    return PivotBar{mBars.high[bar], mBars.low[bar], mBars.close[bar], mBars.open[std::min(bar + 1, mBars.last())]};
}

void PivotReference::onOperationFinished(int cookie, bool success) {
    if (cookie == referenceCookie) return onLoadFinished(success);
    if (mRetryTimer) mHost.killTimer(*std::exchange(mRetryTimer, {}));
}

void PivotReference::onLoadFinished(bool success) {
    if (success) {
        mAnswered = mPending;
    } else {
        if (!mRetryTimer) mRetryTimer = mHost.setTimer(retryCookie, retrySeconds);
        // After a failed reload, which nothing was pending for, the last bars are incomplete. After a failed first
        // load the history would fill with live quotes alone.
        if (!mPending) mAnswered.reset();
        // With mBars emptied, barBefore calls load again once the timer has fired. A failed
        // widening keeps mAnswered and the bars.
        if (!mAnswered) mHost.removeHistory(std::exchange(mBars, {}));
    }
    mPending.reset();
    mHost.setStatus(success ? "" : mFailureText);
}

int PivotReference::findBarBefore(base::CivilTime start) const {
    // Drops below 0 when no trading bar is left, which barBefore takes as a reason to widen.
    int bar = mBars.findDate(start);
    while (bar >= 0 && (mBars.date(bar) >= start || weekendAround(mBars.date(bar)))) --bar;
    return bar;
}

// Candles of more than a day contain trading days, wherever they start.
std::optional<base::CivilTime> PivotReference::weekendAround(base::CivilTime date) const {
    return mLength <= std::chrono::days(1) ? isnontrading(date) : std::nullopt;
}

// Where a request must start to contain the trading bar before that candle.
base::CivilTime PivotReference::fixFrom(base::CivilTime start) const {
    const auto from = start - 2 * mLength;
    const auto weekend = weekendAround(from);
    return weekend ? *weekend - 2 * mLength : from;
}

bool PivotReference::canRequest() const { return !mPending && !mRetryTimer; }

void PivotReference::load() {
    const auto last = candleAt(mChart.date(mChart.last()));
    mPending = {fixFrom(candleAt(mChart.date(mChart.first())).start), last.start};
    // A live chart gets no end date; otherwise the history stops with the chart's last candle.
    mBars = mHost.getHistory(referenceCookie, mChart.instrument(), mBarSize,
                             mChart.isBid() ? prices::PriceType::BID : prices::PriceType::ASK, mPending->from,
                             mChart.isAlive() ? std::nullopt : std::optional(last.end));
    if (!mBars) onLoadFinished(false);
}

void PivotReference::widen(base::CivilTime from, base::CivilTime to) {
    // Only the new part is requested, but the union is remembered: with 10 to 20 answered,
    // widening by 4 to 10 leaves 4 to 20 pending. mAnswered must be set, which barBefore checks
    // first.
    mPending = {std::min(from, mAnswered->from), std::max(to, mAnswered->to)};
    mHost.extendHistory(referenceCookie, mBars, from, to);
}

}  // namespace indicators::overlays
