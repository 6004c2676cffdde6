/*
 * Keeps a store of market volumes filled while the indicator is being calculated. Update looks up
 * a bar, hands its record to write and calls downloadHistory where one is lacking. The answer
 * comes back through AsyncOperationFinished to onAnswer, which starts a new calculation, and the
 * timer set in prepareCommon leads to onRefresh. All of them share mRequest: while it is set no
 * second request starts, and Update merely notes whether older bars were passed over.
 */
#include "indicators/oscillators/MarketVolumeImpl.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/NumberText.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaIndicatorHostBridge.h"

namespace indicators::oscillators {

namespace {

// One text serves both for the lookup of the instrument and for the error message.
constexpr std::string_view supportedSymbols =
    "EUR/USD, USD/JPY, GBP/USD, EUR/JPY, AUD/USD, GBP/JPY, USD/CAD, AUD/JPY, USD/CHF, EUR/CHF, NZD/USD, EUR/AUD, "
    "EUR/GBP, EUR/CAD";
constexpr double defaultRefreshSeconds = 30;
constexpr int refreshedBars = 4;  // after a new bar has opened

enum MarketVolumeCookie { answerCookie = 1, refreshCookie = 2 };

}  // namespace

void MarketVolumeImpl::declareLine(LuaIndicatorBridge& indicator) {
    indicator.declare(kind)
        .addGroup(GROUP_STYLE)
        .addColor(line.colorId, 0x0060BF, {"color", "color_description"})
        .addInteger({line.widthId, 1, 1, 5}, {"width"})
        .addInteger({line.styleId, code(LineStyle::Solid)}, {"Line style", "Line style"})
        .setFlag(line.styleId, ParameterMetaData::FLAG_LINE_STYLE);
}

// Rounds to the nearest thousand, with halves going up: 1499 becomes 1000 and 1500 becomes 2000.
double MarketVolumeImpl::toThousands(double volume) { return std::floor((volume + 500) / 1000) * 1000; }

void MarketVolumeImpl::prepareCommon(std::string_view title) {
    instance().setName(std::string(title) + "(" + source().name() + ")");
    require(supportedSymbols.find(source().instrument()) != std::string_view::npos,
            CStyleFormat::format(text("err_not_supported_instrument"), {supportedSymbols}));
    const double seconds = base::toNumber(host().getTradingProperty("MKT_SUM_REFRESH_RATE"));
    // A rate that is not above zero falls back to the default.
    host().setTimer(refreshCookie, seconds > 0 ? seconds : defaultRefreshSeconds);
}

Output MarketVolumeImpl::addVolumeStream(std::string_view id, std::string_view title, LineType type,
                                         const LineParameters& look) {
    auto output = addStream(
        {.id = id, .line = look, .first = source().first(), .type = type, .label = title, .precision = 0});
    output->setName(std::string(title));
    return output;
}

void MarketVolumeImpl::Update(int p) {
    if (p < source().first()) return;
    if (mRequest) {
        // Bars skipped during the wait have no value yet. If one of them lies before the last bar,
        // the answer must trigger a calculation from the start.
        mRequest->needsFullPass |= p < source().last();
        return;
    }
    const auto key = keyOf(p);
    const auto* volumes = mVolumes->getCandle(key);
    if (!volumes && !mHasFailed) {
        if (!mVolumes->covers(key))
            downloadHistory(p);
        else if (!mBlankBars.contains(key))
            downloadHistory(std::max(p - 1, 0));  // a reload has filled a gap, whose volume the bar before may hold
    }
    // After a failure, the volume of a bar is unknown and not 0.
    if (volumes || !mHasFailed || mVolumes->covers(key)) write(p, volumes);
}

bool MarketVolumeImpl::AsyncOperationFinished(int cookie, bool success, std::string_view) {
    if (cookie == answerCookie)
        onAnswer(success);
    else
        onRefresh();
    return cookie == answerCookie;
}

// Requests the bars from that one to the last, or, for older bars, to the first one that is known.
void MarketVolumeImpl::downloadHistory(int from) {
    if (mRequest) return;
    int to = source().last();
    // For an old bar the range stops at the first bar already known. With the last bar at 500, a
    // start at 100 and known volumes from 300 on, it asks for 100 to 300.
    if (from <= to - refreshedBars && keyOf(from) < mVolumes->lowestIdx())
        for (to = from; to < source().last() && keyOf(to) < mVolumes->lowestIdx();) ++to;

    // If the host does not take the request, mRequest stays empty and a later call can try again.
    if (!host().requestMarketVolume(answerCookie, mVolumes, source(), {from, to})) return;
    mRequest = {source().date(from), source().date(to), from != source().last() || mHasFailed};
    host().setStatus(text("status_loading"));
}

void MarketVolumeImpl::onAnswer(bool success) {
    // The request is cleared before updateFrom, since Update returns early while one is pending.
    // An answer must therefore belong to a pending request.
    const auto request = *std::exchange(mRequest, std::nullopt);
    mHasFailed = !success;
    host().setStatus(success ? "" : text("status_error"));
    if (success) noteBlankBars(request);
    if (mVolumes->length() > 0) instance().updateFrom(request.needsFullPass ? 0 : source().last());
}

// So that bars without a record are not requested again and again.
void MarketVolumeImpl::noteBlankBars(const Request& request) {
    // The range is kept as dates, so it still fits if the bars have changed position by the time
    // the answer comes.
    mVolumes->widenTo(MarketVolumeHistory::timeToKey(request.from));
    for (int p = source().findDate(request.to); p >= 0 && source().date(p) >= request.from; --p)
        if (const auto key = keyOf(p); !mVolumes->getCandle(key)) mBlankBars.insert(key);
}

void MarketVolumeImpl::onRefresh() {
    const auto lastTime = source().date(source().last());
    // Also true at the first refresh, when no earlier date is stored.
    const bool hasNewBar = std::exchange(mLastTime, lastTime) != lastTime;
    // With 500 bars this starts at 496 after a new bar and at 499 otherwise. A short history is
    // cut off at 0.
    int from = std::max(source().size() - (hasNewBar ? refreshedBars : 1), 0);
    while (mHasFailed && from > 0 && keyOf(from - 1) > mVolumes->highestIdx()) --from;  // the bars that were missed
    downloadHistory(from);
}

}  // namespace indicators::oscillators
