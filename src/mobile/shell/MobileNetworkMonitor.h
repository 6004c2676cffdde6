// Sets the price update rate that the trader has chosen for the current kind of network. A server that sends prices
// on its own has none to set, and the settings then don't offer it.
#pragma once

#include <chrono>
#include <memory>

#include "base/Subscription.h"

namespace net {
class ITradingSession;
}  // namespace net

namespace mobile {

class TradingApplication;

class MobileNetworkMonitor {
public:
    static constexpr std::chrono::milliseconds REFRESH_PERIOD{30'000};  // where the device reports no changes

    explicit MobileNetworkMonitor(TradingApplication& application) : mApplication(application) {}

    void activate(std::shared_ptr<net::ITradingSession> session);
    void deactivate();
    // A change is announced in the list of alerts; with `force` also one that the session did not accept.
    void updateDataRefreshInterval(bool force = false);
    bool isWiFiEnabled() const;

private:
    int preferredPeriod() const;  // milliseconds; 0 for the server's own
    void warn();

    TradingApplication& mApplication;
    std::shared_ptr<net::ITradingSession> mSession;
    base::Subscription mNetworkWatch, mOptions;
};

}  // namespace mobile
