/*
 * Connects one prepared strategy with its price histories and its terminal. The constructor
 * requests the ticks, and their arrival sets mReady and triggers the first pricesChanged. From
 * then on each update of the ticks triggers another, until release. Other histories are only
 * reported by cookie when they have loaded.
 */
#include "indicators/strategies/LuaStrategyHostBridge.h"

#include <limits>
#include <utility>

#include "indicators/IndicatorError.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaResourcesBridge.h"

namespace indicators {

namespace {

// The smallest int keeps this request apart from the strategy's own, since onOperationFinished
// tells them apart by cookie alone.
constexpr int ticksCookie = std::numeric_limits<int>::min();  // strategies use small numbers

}  // namespace

LuaStrategyHostBridge::LuaStrategyHostBridge(BrelixHostRef host, IStrategyInstance& instance,
                                             IStrategyTerminal& terminal, std::string_view instrument,
                                             Callbacks callbacks)
    : LuaHostBridge(std::move(host)), mInstance(instance), mTerminal(terminal), mCallbacks(std::move(callbacks)) {
    mTicks = std::dynamic_pointer_cast<prices::IHistoryPrice>(
        requireHistory(ticksCookie, instrument, "t1", prices::PriceType::BOTH).source());
}

History LuaStrategyHostBridge::requireHistory(int cookie, std::string_view instrument, std::string_view barSize,
                                              prices::PriceType side, Date from) {
    const auto period = prices::Period::fromBarSize(barSize);
    // An unknown bar size yields an empty History, so it ends in the same error as a history that
    // is not offered.
    auto history = period ? getHistory(cookie, instrument, *period, side, from) : History();
    if (!history)
        throw IndicatorError(
            CStyleFormat::format(LuaResourcesBridge().text("R_error_no_history"), {instrument, barSize}));
    return history;
}

void LuaStrategyHostBridge::alertMessage(std::string_view instrument, double price, std::string_view message,
                                         base::CivilTime date) {
    mTerminal.alertMessage(mInstance, instrument, price, message, date);
}

void LuaStrategyHostBridge::alertSound(std::string_view soundFile) {
    mTerminal.alertSound(mInstance, soundFile, false);
}

void LuaStrategyHostBridge::traceString(std::string_view text) {
    LuaHostBridge::traceString(text);
    mTerminal.log(mInstance, text);
}

void LuaStrategyHostBridge::release() {
    // Cleared first, so that an update arriving while the histories are being released no longer
    // reaches the strategy.
    mReady = false;
    LuaHostBridge::release();
}

void LuaStrategyHostBridge::onOperationFinished(int cookie, bool success, std::string_view message) {
    // A failed load is only logged. If it was the ticks that failed, mReady stays false and the
    // strategy is not evaluated.
    if (!success) return traceString(message);
    if (cookie != ticksCookie) return mCallbacks.historyLoaded(cookie);
    // Set before the callback, because the evaluation it starts asks isReady whether it may go on.
    mReady = true;
    mCallbacks.pricesChanged();
}

void LuaStrategyHostBridge::onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                                            std::string_view message) {
    if (event != prices::HistoryEvent::UPDATED) return LuaHostBridge::onStatusChanged(event, history, message);
    // Updates of other histories are ignored here, so a strategy on hourly bars is still driven by
    // the ticks.
    if (mReady && history == mTicks) mCallbacks.pricesChanged();
}

}  // namespace indicators
