#include "mobile/chart/screen/HistoryUpdater.h"

#include <algorithm>
#include <utility>

#include "base/Loop.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartHistoryEvent.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "prices/collection/CollectionManager.h"

namespace mobile {

namespace {
constexpr std::chrono::seconds firstDelay{3}, longestDelay{60};

// Of the trading channel, which also answers chart requests.
bool canAsk() {
    const auto& session = TradingApplication::instance().session();
    return session && session->tradingChannelStatus() == net::TransportStatus::Initialized;
}

// While only the price channel is down, the bars miss quotes too.
bool isComplete() {
    return canAsk() &&
           TradingApplication::instance().session()->priceChannelStatus() == net::TransportStatus::Initialized;
}
}  // namespace

HistoryUpdater::HistoryUpdater(chart::ChartControl& control, std::function<void()> reconnected)
    : mControl(control), mReconnected(std::move(reconnected)), mConnected(isComplete()), mDelay(firstDelay) {
    using chart::ChartHistoryEvent;
    mSubscriptions += control.subscribe(ChartHistoryEvent::LOADED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) mDelay = firstDelay;
    });
    mSubscriptions += control.subscribe(ChartHistoryEvent::FAILED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) retryLater();
    });
    if (const auto& session = TradingApplication::instance().session())
        mSubscriptions += session->subscribe(net::statusUpdate, [this](base::Event&) { onSessionStatus(); });
}

void HistoryUpdater::onSessionStatus() {
    const bool connected = isComplete();
    if (!std::exchange(mConnected, connected) && connected) mReconnected();
}

void HistoryUpdater::update() {
    mRetry.end();
    if (!canAsk()) return;
    if (mControl.getCollectionManager()->isLoading()) return retryLater();
    mAsked = true;
    mControl.update();
}

void HistoryUpdater::retryLater() {
    mRetry = TradingApplication::instance().ports().loop.after(mDelay, [this] { update(); });
    mDelay = std::min(2 * mDelay, longestDelay);
}

}  // namespace mobile
