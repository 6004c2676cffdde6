/*
 * Connects the chart's histories, volumes and clocks to the code that asks for them. A request for
 * a history leaves an entry in mHistories, the manager reports its progress to onStatusChanged,
 * and the outcome is put off to a later turn of the event loop, where the entry is looked up again
 * and its cookie reported. Volume requests skip the entries and carry their cookie in the
 * callback. Dates are on the server's clock here and become UTC just before they go out.
 */
#include "indicators/engine/LuaHostBridge.h"

#include <algorithm>
#include <utility>

#include "base/Log.h"
#include "base/TimeZoneManager.h"
#include "indicators/engine/TradingCalendar.h"
#include "prices/collection/CollectionManager.h"
#include "prices/transport/ITransport.h"

namespace indicators {

namespace {

base::CivilTime serverToUtc(base::CivilTime date) {
    return prices::Period::dateConverter().convertServerToUTC(date);
}

LuaHostBridge::Date serverToUtc(LuaHostBridge::Date date) { return date ? serverToUtc(*date) : date; }

// Half of a conversion that runs through UTC; utcToZone is the other half. TIMEZONE_UTC takes the
// default branch and is returned unchanged.
base::CivilTime zoneToUtc(LuaHostBridge::TimeZone zone, base::CivilTime date) {
    using enum LuaHostBridge::TimeZone;
    const auto& zones = base::TimeZoneManager::instance();
    switch (zone) {
        case TIMEZONE_EST:
            return zones.convertTimeZoneToUTC(date, base::TimeZoneManager::ZONE_EST);
        case TIMEZONE_LOCAL:
            return zones.convertDeviceTimeToUTC(date);
        // The converter relates display time only to the server's clock, so the date takes two
        // steps: display to server, then server to UTC.
        case TIMEZONE_DISPLAY:
            return serverToUtc(prices::Period::dateConverter().convertToServer(date));
        default:
            return date;
    }
}

base::CivilTime utcToZone(LuaHostBridge::TimeZone zone, base::CivilTime utc) {
    using enum LuaHostBridge::TimeZone;
    const auto& zones = base::TimeZoneManager::instance();
    const auto& converter = prices::Period::dateConverter();
    switch (zone) {
        case TIMEZONE_EST:
            return zones.convertUTCToTimeZone(utc, base::TimeZoneManager::ZONE_EST);
        case TIMEZONE_LOCAL:
            return zones.convertUTCToDeviceTime(utc);
        case TIMEZONE_DISPLAY:
            return converter.convertFromServer(converter.convertUTCToServer(utc));
        default:
            return utc;
    }
}

}  // namespace

History LuaHostBridge::getHistory(int cookie, std::string_view instrumentName, const prices::Period& barSize,
                                  prices::PriceType side, Date from, Date to) {
    const auto transport = mHost->transport();
    const auto manager = mHost->historyManager();
    if (!transport || !manager || !transport->isReady()) return {};
    const auto instrument = transport->getSupportedInstruments()->find(instrumentName);
    const auto* period = transport->getSupportedPeriods()->find(barSize);
    if (!instrument || !period) return {};

    auto history = manager->loadHistory(*this, instrument, *period, side, serverToUtc(from), serverToUtc(to));
    // The entry is added after loadHistory has returned. An answer given during that call is still
    // matched, because finishLoadLater searches for the entry only in a later turn.
    mHistories.push_back({history, manager, cookie});
    onLoadHistoryStarted();
    return History(std::move(history), isVolumeSupported());
}

// At most one end is opened, and the start goes first. If the history begins on 1 March and the
// caller asks for 1 February onwards, from is dropped and to is kept.
void LuaHostBridge::extendHistory(int cookie, const History& history, Date from, Date to) {
    auto* loaded = find(history.source());
    if (!loaded) return;
    // The side that grows is left open, so that the server sends its usual number of periods.
    if (from && history.date(0) > *from)
        from.reset();
    else if (to && history.date(history.last()) < *to)
        to.reset();

    loaded->cookie = cookie;
    loaded->isWaiting = true;
    onLoadHistoryStarted();
    // Must be cleared directly before the call: a LOADING event that arrives during extentHistory
    // sets it again. If it is still false afterwards, the manager has not taken up the request,
    // and a failure is queued so that the caller gets its answer.
    mLoadHasStarted = false;
    loaded->manager->extentHistory(*history.source(), serverToUtc(from), serverToUtc(to));
    if (!mLoadHasStarted) finishLoadLater(history.source(), false, "The history is empty or busy");
}

void LuaHostBridge::removeHistory(const History& history) {
    const auto found = std::ranges::find(mHistories, history.source(), &LoadedHistory::history);
    if (found == mHistories.end()) return;
    // The manager is copied because erasing destroys the entry that holds it. The entry goes
    // first, so that a REMOVED event caused by the next call finds nothing and reports no failure.
    const auto manager = found->manager;
    mHistories.erase(found);
    manager->removeHistory(*history.source());
}

bool LuaHostBridge::isLoadingHistory() const { return std::ranges::any_of(mHistories, &LoadedHistory::isWaiting); }

bool LuaHostBridge::isReloading(const History& history) const {
    const auto found = std::ranges::find(mHistories, history.source(), &LoadedHistory::history);
    return found != mHistories.end() && found->isReloading;
}

bool LuaHostBridge::requestMarketVolume(int cookie, std::shared_ptr<MarketVolumeHistory> volumes,
                                        const History& history, PeriodRange periods) {
    using prices::PeriodUnit;
    // Also protects the clamping below, which needs an upper bound of at least 0. With 200 bars, a
    // range from -5 to 300 becomes 0 to 199.
    if (history.size() == 0) return false;
    const auto from = history.date(std::clamp(periods.first, 0, history.last()));
    auto to = history.date(std::clamp(periods.last, 0, history.last()));
    // The service has no weeks and months: they are added up from days.
    const auto barSize = history.barSize();
    // For these sizes the range must run to the end of the last candle, or the days after its
    // opening date would be missing from the sum.
    if (barSize == prices::Period(1, PeriodUnit::WEEK) || barSize == prices::Period(1, PeriodUnit::MONTH))
        to = getcandle(barSize, to).end;

    // An empty error means success. The text is copied because the view may be gone when the loop
    // runs the callback. Both stages are guarded, since a release can come before the answer or
    // between the answer and its delivery.
    const auto finishLater = [this, cookie](std::string_view error) {
        mHost->loop().defer(mLifetime.guard(
            [this, cookie, error = std::string(error)] { onOperationFinished(cookie, error.empty(), error); }));
    };
    mHost->requestMarketVolume({history.source(), std::move(volumes), serverToUtc(from), serverToUtc(to)},
                               mLifetime.guard(finishLater));
    return true;
}

base::CivilTime LuaHostBridge::convertTime(TimeZone from, TimeZone to, base::CivilTime date) {
    // Equal zones return the date untouched, so an hour that occurs twice when clocks go back
    // cannot shift on a round trip through UTC.
    return from == to ? date : utcToZone(to, zoneToUtc(from, date));
}

void LuaHostBridge::traceString(std::string_view text) { base::Log::debug(text); }

void LuaHostBridge::release() {
    // Callbacks are cancelled before the managers are called. The list is emptied before the loop,
    // so REMOVED events find no entry, and a second call, such as the destructor's after an
    // explicit release, has nothing left to remove.
    mLifetime.cancelCallbacks();
    for (const auto& loaded : std::exchange(mHistories, {})) loaded.manager->removeHistory(*loaded.history);
}

void LuaHostBridge::onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                                    std::string_view message) {
    using enum prices::HistoryEvent;
    // The flag changes before the event is passed on, so onHistoryReloaded already sees the
    // history as no longer reloading.
    if (event == RELOADING || event == RELOADED) setReloading(history, event == RELOADING);
    if (event == LOADING)
        mLoadHasStarted = true;
    else if (event == LOADED || event == ERROR)
        finishLoadLater(history, event == LOADED, message);
    else if (event == REMOVED && find(history))  // by the manager's owner, as at a logout
        finishLoadLater(history, false, "The history was removed");
    else if (event == RELOADED)
        onHistoryReloaded();
}

// The pointer leads into the vector and is good only until an entry is added or erased, so it must
// not be kept for a later turn.
LuaHostBridge::LoadedHistory* LuaHostBridge::find(const prices::HistoryRef& history) {
    const auto found = std::ranges::find(mHistories, history, &LoadedHistory::history);
    return found == mHistories.end() ? nullptr : &*found;
}

void LuaHostBridge::setReloading(const prices::HistoryRef& history, bool isReloading) {
    if (auto* loaded = find(history)) loaded->isReloading = isReloading;
}

// The manager may answer from inside the request, while the caller is in the middle of a pass.
void LuaHostBridge::finishLoadLater(const prices::HistoryRef& history, bool success, std::string_view message) {
    mHost->loop().defer(mLifetime.guard([this, history, success, message = std::string(message)] {
        auto* loaded = find(history);
        // The history may have been removed between the event and this turn; then nothing is
        // reported.
        if (!loaded) return;
        // Both flags are cleared before the report, because the receiver may start a new request
        // that sets isWaiting again. A second answer to the same request finds isWaiting false and
        // stays silent, while a failed reload is reported even when no request is waiting.
        const bool reloadHasFailed = !success && std::exchange(loaded->isReloading, false);
        if (std::exchange(loaded->isWaiting, false) || reloadHasFailed)
            onOperationFinished(loaded->cookie, success, message);
    }));
}

}  // namespace indicators
