// The services of the chart that indicators and strategies share: extra histories, market volumes, time,
// properties.
//
// Every request ends with exactly one `onOperationFinished`, in a later turn of the event loop, carrying the cookie
// that the caller chose. After `release` or destruction nothing arrives, and the histories are removed.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Lifetime.h"
#include "indicators/contracts/IBrelixHost.h"
#include "indicators/engine/LuaHistoryBridge.h"
#include "indicators/engine/PeriodRange.h"
#include "prices/collection/IHistoryListener.h"

namespace indicators {

class LuaHostBridge : public prices::IHistoryListener {
public:
    using Date = std::optional<base::CivilTime>;  // on the server's clock; none leaves that end open

    enum class TimeZone { TIMEZONE_EST = 1, TIMEZONE_UTC, TIMEZONE_LOCAL, TIMEZONE_DISPLAY };

    explicit LuaHostBridge(BrelixHostRef host) : mHost(std::move(host)) {}
    ~LuaHostBridge() override { LuaHostBridge::release(); }

    const BrelixHostRef& host() const { return mHost; }

    // Returns the history at once, still empty. It is false, and nothing is requested, when the transport does not
    // offer the instrument or the bar size.
    History getHistory(int cookie, std::string_view instrument, const prices::Period& barSize,
                       prices::PriceType side, Date from = {}, Date to = {});
    void extendHistory(int cookie, const History& history, Date from, Date to);
    void removeHistory(const History& history);
    bool isLoadingHistory() const;
    // The manager reloads live histories after a disconnection, and they may lack bars until it has finished. A
    // reload that fails is reported to `onOperationFinished`, with the cookie of the history's last request.
    bool isReloading(const History& history) const;

    // Returns false, and nothing is requested, when the history is empty. The range is clamped to the history.
    bool requestMarketVolume(int cookie, std::shared_ptr<MarketVolumeHistory> volumes, const History& history,
                             PeriodRange periods);

    base::CivilTime getServerTime() const { return mHost->serverTime(); }
    static base::CivilTime convertTime(TimeZone from, TimeZone to, base::CivilTime date);
    std::string getTradingProperty(std::string_view name, std::string_view defaultValue = "") const {
        return mHost->getTradingProperty(name, defaultValue);
    }
    bool isVolumeSupported() const { return mHost->isVolumeSupported(); }
    virtual void traceString(std::string_view text);

    virtual void release();

protected:
    virtual void onLoadHistoryStarted() {}
    virtual void onOperationFinished(int cookie, bool success, std::string_view message) = 0;
    virtual void onHistoryReloaded() = 0;

    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                         std::string_view message) override;

private:
    struct LoadedHistory {
        prices::HistoryRef history;
        std::shared_ptr<prices::CollectionManager> manager;
        int cookie;             // of the last request
        bool isWaiting = true;  // for the answer to that request
        bool isReloading = false;
    };

    LoadedHistory* find(const prices::HistoryRef& history);
    void setReloading(const prices::HistoryRef& history, bool isReloading);
    void finishLoadLater(const prices::HistoryRef& history, bool success, std::string_view message);

    BrelixHostRef mHost;
    std::vector<LoadedHistory> mHistories;
    bool mLoadHasStarted = false;  // the manager has accepted the last extension
    base::Lifetime mLifetime;
};

}  // namespace indicators
