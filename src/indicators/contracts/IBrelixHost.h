// Everything that indicators need from outside their source. Each chart has one; its instances share it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "indicators/data/ICalendarTransport.h"
#include "indicators/data/MarketVolumeHistory.h"
#include "prices/history/IHistory.h"

namespace base {
class Loop;
}

namespace prices {
class CollectionManager;
class ITransport;
}  // namespace prices

namespace indicators {

class IIndicatorInstance;

struct MarketVolumeRequest {
    prices::HistoryRef history;                    // gives the instrument, the bar size and the dates of the bars
    std::shared_ptr<MarketVolumeHistory> volumes;  // to be filled
    base::CivilTime from, to;                      // UTC
};

class IBrelixHost {
public:
    using MarketVolumeCallback = std::function<void(std::string_view error)>;  // empty on success

    virtual ~IBrelixHost() = default;

    virtual base::Loop& loop() const = 0;
    // Either may be null. An instance keeps the manager until it has removed the histories it loaded from it.
    virtual std::shared_ptr<prices::ITransport> transport() const = 0;
    virtual std::shared_ptr<prices::CollectionManager> historyManager() const = 0;

    // A timer or an answer has changed the instance: its area and legend need a repaint.
    virtual void updateView(const IIndicatorInstance& instance) = 0;

    virtual bool isVolumeSupported() const = 0;
    virtual base::CivilTime serverTime() const = 0;

    // The application's calendar, whose load is started if need be. Null when the host has none.
    virtual std::shared_ptr<ICalendarTransport> loadCalendar() { return nullptr; }

    // Calls back once, also when no request can be sent. It may do so before it returns.
    virtual void requestMarketVolume(const MarketVolumeRequest& request, MarketVolumeCallback callback) = 0;

    virtual std::string getTradingProperty(std::string_view name, std::string_view defaultValue) const = 0;
};

using BrelixHostRef = std::shared_ptr<IBrelixHost>;

}  // namespace indicators
