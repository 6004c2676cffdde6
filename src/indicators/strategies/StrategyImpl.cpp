#include "indicators/strategies/StrategyImpl.h"

#include <algorithm>
#include <utility>

#include "indicators/registry/IndicatorFactory.h"

namespace indicators {

void StrategyImpl::attach(std::string_view id, LuaStrategyHostBridge& host, ParameterValueCollection values) {
    mId = id;
    mHost = &host;
    setServices(LuaResourcesBridge(localizationId(id)), LuaParametersBridge(std::move(values)));
    mStart = host.getServerTime();
    mBid = History(host.ticks()->bidHistory(), host.isVolumeSupported());
    mAsk = History(host.ticks()->askHistory(), host.isVolumeSupported());
}

void StrategyImpl::Update(const std::function<bool()>& isRunning) {
    for (auto& [id, subscription] : mSubscriptions) {
        const auto& history = subscription.history;
        if (!subscription.isLoaded || history.size() < 2) continue;
        const int last = history.isBar() ? history.last() - 1 : history.last();
        if (subscription.evaluated >= history.date(last)) continue;

        for (const auto& indicator : mIndicators) indicator->update(true);
        for (int period = subscription.firstToEvaluate(); period <= last && isRunning(); ++period) {
            subscription.evaluated = history.date(period);
            ExtUpdate(id, history, period);
        }
    }
}

void StrategyImpl::skipMissedTicks() {
    for (auto& [id, subscription] : mSubscriptions) {
        const auto& history = subscription.history;
        if (subscription.evaluated && history.size() > 1)
            subscription.evaluated = std::max(*subscription.evaluated, history.date(history.last() - 1));
    }
}

// Ticks arrive in batches, and each is compared with the one before. Of bars, only the newest complete one is of
// interest.
int StrategyImpl::Subscription::firstToEvaluate() const {
    if (history.isBar()) return history.last() - 1;
    if (!evaluated || history.date(0) > *evaluated) return 1;
    return std::min(history.source()->getPeriod(*evaluated) + 1, history.last());
}

void StrategyImpl::AsyncOperationFinished(int cookie) {
    if (const auto found = mSubscriptions.find(cookie); found != mSubscriptions.end())
        found->second.isLoaded = true;
}

void StrategyImpl::recalc() {
    for (const auto& indicator : mIndicators) indicator->recalc();
}

History StrategyImpl::ExtSubscribe(int id, std::string_view instrument, std::string_view barSize,
                                   prices::PriceType side) {
    auto& subscription = mSubscriptions[id];
    if (instrument.empty() && barSize == "t1")
        subscription = {side == prices::PriceType::BID ? mBid : mAsk, true};
    else
        subscription = {
            host().requireHistory(id, instrument.empty() ? mBid.instrument() : instrument, barSize, side)};
    if (!subscription.history.isBar()) subscription.evaluated = mStart;
    return subscription.history;
}

Nested StrategyImpl::create(std::string_view id, const Stream& source, std::initializer_list<base::Value> values) {
    const LuaIndicatorFactoryBridge factory(IndicatorFactory::findInCurrent, host().host());
    return Nested(mIndicators.emplace_back(factory.create(id, source, values)));
}

void StrategyImpl::ExtSetupSignal(std::string baseMessage, bool showAlert) {
    mBaseSignalMessage = std::move(baseMessage);
    mShowAlert = showAlert;
}

void StrategyImpl::ExtSignal(const History& history, int period, std::string_view message,
                             std::string_view soundFile) {
    if (mShowAlert)
        host().alertMessage(history.instrument(), pricesOf(history)[period],
                            mBaseSignalMessage + std::string(message), history.date(period));
    if (!soundFile.empty()) host().alertSound(soundFile);
}

}  // namespace indicators
