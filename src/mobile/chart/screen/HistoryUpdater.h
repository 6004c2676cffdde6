// Asks the session's server for the bars that a chart has missed, and again until they have come. It also notices
// when the session is back after a lost connection.
#pragma once

#include <chrono>
#include <functional>

#include "base/Subscription.h"
#include "base/Subscriptions.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class HistoryUpdater {
public:
    // The control must outlive this object.
    HistoryUpdater(chart::ChartControl& control, std::function<void()> reconnected);

    void update();  // of all histories; does nothing without a connection

private:
    void onSessionStatus();
    void retryLater();

    chart::ChartControl& mControl;
    const std::function<void()> mReconnected;
    bool mAsked = false, mConnected = false;
    std::chrono::seconds mDelay;  // until the next attempt, should this one fail
    base::Subscription mRetry;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
