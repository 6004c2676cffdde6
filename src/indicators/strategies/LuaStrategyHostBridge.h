// The host services of one prepared strategy. It adds the instrument's ticks, which drive the strategy, and the
// terminal.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "indicators/engine/LuaHostBridge.h"
#include "indicators/strategies/IStrategyTerminal.h"
#include "prices/history/IHistoryPrice.h"

namespace indicators {

class LuaStrategyHostBridge final : public LuaHostBridge {
public:
    struct Callbacks {
        std::function<void()> pricesChanged;  // the ticks have loaded, or new ones have come since
        std::function<void(int cookie)> historyLoaded;
        std::function<void()> historyReloaded;
    };

    // The instance and the terminal must outlive it. Throws an IndicatorError when the instrument has no ticks.
    LuaStrategyHostBridge(BrelixHostRef host, IStrategyInstance& instance, IStrategyTerminal& terminal,
                          std::string_view instrument, Callbacks callbacks);

    const std::shared_ptr<prices::IHistoryPrice>& ticks() const { return mTicks; }
    bool isReady() const { return mReady; }  // from the arrival of the ticks to the release

    // As `getHistory`, but it throws an IndicatorError when the history is not offered.
    History requireHistory(int cookie, std::string_view instrument, std::string_view barSize,
                           prices::PriceType side, Date from = {});

    void alertMessage(std::string_view instrument, double price, std::string_view message, base::CivilTime date);
    void alertSound(std::string_view soundFile);
    void traceString(std::string_view text) override;  // also to the terminal's log
    void release() override;

private:
    void onOperationFinished(int cookie, bool success, std::string_view message) override;
    void onHistoryReloaded() override { mCallbacks.historyReloaded(); }
    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                         std::string_view message) override;

    IStrategyInstance& mInstance;
    IStrategyTerminal& mTerminal;
    Callbacks mCallbacks;
    std::shared_ptr<prices::IHistoryPrice> mTicks;
    bool mReady = false;
};

}  // namespace indicators
