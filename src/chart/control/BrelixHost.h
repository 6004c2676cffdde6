// What a chart gives to its indicators: price sources, the server's time and properties, market volume, repaints.
// A host application subclasses it to supply the economic calendar.
#pragma once

#include <list>
#include <memory>

#include "base/Subscription.h"
#include "base/ports/Ports.h"
#include "indicators/contracts/IBrelixHost.h"

namespace chart {

class ChartControl;
class ITradingApplication;

class BrelixHost : public indicators::IBrelixHost {
public:
    // The control may be null, and may be destroyed before this object.
    BrelixHost(const base::Ports& ports, std::shared_ptr<prices::ITransport> transport,
               std::shared_ptr<prices::CollectionManager> historyManager, ChartControl* control);

    base::Loop& loop() const override { return mPorts.loop; }
    std::shared_ptr<prices::ITransport> transport() const override { return mTransport; }
    std::shared_ptr<prices::CollectionManager> historyManager() const override { return mHistoryManager; }
    void updateView(const indicators::IIndicatorInstance& instance) override;
    bool isVolumeSupported() const override;
    base::CivilTime serverTime() const override;  // the device's time without a trading connection
    void requestMarketVolume(const indicators::MarketVolumeRequest& request,
                             MarketVolumeCallback callback) override;
    std::string getTradingProperty(std::string_view name, std::string_view defaultValue) const override;

private:
    ITradingApplication* application() const;
    std::string sessionId() const;

    const base::Ports mPorts;
    std::shared_ptr<prices::ITransport> mTransport;
    std::shared_ptr<prices::CollectionManager> mHistoryManager;
    std::weak_ptr<ChartControl> mControl;
    std::list<base::Subscription> mVolumeRequests;
};

}  // namespace chart
