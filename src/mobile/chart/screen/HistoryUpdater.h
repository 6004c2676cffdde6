// Asks the session's server for the bars that a chart has missed, and again until they have come. It also notices
// when the chart may have missed quotes: after a lost connection, after the prices have been old, and after a jump
// of the device's clock, as when the device has slept.
#pragma once

#include <chrono>
#include <functional>
#include <memory>

#include "base/Instant.h"
#include "base/Subscription.h"
#include "base/Subscriptions.h"

namespace base {
class Loop;
}
namespace chart {
class ChartControl;
}
namespace net {
class ITradingSession;
}

namespace mobile {

class HistoryUpdater {
public:
    // The control must outlive this object. The session is null before login.
    HistoryUpdater(chart::ChartControl& control, std::shared_ptr<net::ITradingSession> session, base::Loop& loop,
                   std::function<void()> quotesMissed);

    void update();  // of all histories; does nothing without a connection

private:
    bool canAsk() const;
    bool isComplete() const;
    void onSessionStatus();
    void checkClock();
    void reportGap();  // at most once a minute
    void retryLater();

    chart::ChartControl& mControl;
    const std::shared_ptr<net::ITradingSession> mSession;
    base::Loop& mLoop;
    const std::function<void()> mQuotesMissed;
    bool mAsked = false, mConnected = false;
    std::chrono::seconds mDelay;  // until the next attempt, should this one fail
    base::Instant mLastClockCheck;
    std::chrono::milliseconds mNextReport{0};
    base::Subscription mRetry, mReport;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
