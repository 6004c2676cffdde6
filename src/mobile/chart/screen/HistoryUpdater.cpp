#include "mobile/chart/screen/HistoryUpdater.h"

#include <algorithm>
#include <utility>

#include "base/Loop.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartHistoryEvent.h"
#include "net/session/ITradingSession.h"
#include "prices/collection/CollectionManager.h"

namespace mobile {

namespace {
constexpr std::chrono::seconds firstDelay{3}, longestDelay{60};
}

HistoryUpdater::HistoryUpdater(chart::ChartControl& control, std::shared_ptr<net::ITradingSession> session,
                               base::Loop& loop, std::function<void()> reconnected)
    : mControl(control),
      mSession(std::move(session)),
      mLoop(loop),
      mReconnected(std::move(reconnected)),
      mConnected(isComplete()),
      mDelay(firstDelay) {
    using chart::ChartHistoryEvent;
    mSubscriptions += control.subscribe(ChartHistoryEvent::LOADED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) mDelay = firstDelay;
    });
    mSubscriptions += control.subscribe(ChartHistoryEvent::FAILED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) retryLater();
    });
    if (mSession)
        mSubscriptions += mSession->subscribe(net::statusUpdate, [this](base::Event&) { onSessionStatus(); });
}

// The trading channel also answers chart requests.
bool HistoryUpdater::canAsk() const {
    return mSession && mSession->tradingChannelStatus() == net::TransportStatus::Initialized;
}

// While only the price channel is down, the bars miss quotes too.
bool HistoryUpdater::isComplete() const {
    return canAsk() && mSession->priceChannelStatus() == net::TransportStatus::Initialized;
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
    mRetry = mLoop.after(mDelay, [this] { update(); });
    mDelay = std::min(2 * mDelay, longestDelay);
}

}  // namespace mobile
