#include "mobile/chart/screen/HistoryUpdater.h"

#include <algorithm>
#include <utility>

#include "base/Loop.h"
#include "chart/control/ChartControl.h"
#include "chart/host/ChartHistoryEvent.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/ITradingSession.h"
#include "prices/collection/CollectionManager.h"

namespace mobile {

namespace {
constexpr std::chrono::seconds firstDelay{3}, longestDelay{60};
constexpr std::chrono::seconds clockCheckPeriod{5}, longestStall{15};
constexpr std::chrono::minutes reportPeriod{1};
}  // namespace

HistoryUpdater::HistoryUpdater(chart::ChartControl& control, std::shared_ptr<net::ITradingSession> session,
                               base::Loop& loop, std::function<void()> quotesMissed)
    : mControl(control),
      mSession(std::move(session)),
      mLoop(loop),
      mQuotesMissed(std::move(quotesMissed)),
      mConnected(isComplete()),
      mDelay(firstDelay),
      mLastClockCheck(loop.wallClock()) {
    using chart::ChartHistoryEvent;
    mSubscriptions += control.subscribe(ChartHistoryEvent::LOADED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) mDelay = firstDelay;
    });
    mSubscriptions += control.subscribe(ChartHistoryEvent::FAILED, [this](base::Event&) {
        if (std::exchange(mAsked, false)) retryLater();
    });
    if (!mSession) return;
    mSubscriptions += mSession->subscribe(net::statusUpdate, [this](base::Event&) { onSessionStatus(); });
    mSubscriptions += loop.every(clockCheckPeriod, [this] { checkClock(); });
    if (auto* offers = mSession->dataModel().mainGroup().get<model::OffersTable>()) {
        mSubscriptions += offers->subscribe(model::oldPricesChange, [this, offers](base::Event&) {
            if (!offers->hasOldPrices()) reportGap();
        });
    }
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
    if (!std::exchange(mConnected, connected) && connected) mQuotesMissed();
}

void HistoryUpdater::checkClock() {
    const auto now = mLoop.wallClock(), before = std::exchange(mLastClockCheck, now);
    if (now < before || now - before > longestStall) reportGap();
}

void HistoryUpdater::reportGap() {
    mReport = mLoop.after(std::max(mNextReport - mLoop.now(), std::chrono::milliseconds(0)), [this] {
        mNextReport = mLoop.now() + reportPeriod;
        mQuotesMissed();
    });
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
