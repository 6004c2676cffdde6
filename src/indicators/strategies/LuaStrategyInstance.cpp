/*
 * Runs a strategy with one set of settings at a time, held in a Run. edit prepares a new Run and
 * swaps it in only on success; price changes then lead to update, which evaluates the
 * implementation. While stopped, a change is just noted, and start catches up with one evaluation.
 */
#include "indicators/strategies/LuaStrategyInstance.h"

#include <utility>

namespace indicators {

void LuaStrategyInstance::start() {
    // Ticks are skipped only when the instance really was stopped; a second start skips nothing.
    if (std::exchange(mStopped, false)) mRun->impl->skipMissedTicks();
    if (mRun->updateScheduled) update();
}

void LuaStrategyInstance::release() {
    mRun->updateScheduled = false;
    mRun->host->release();
}

base::Result<void> LuaStrategyInstance::edit(prices::InstrumentRef instrument, ParameterValueCollection values) {
    auto run = std::make_shared<Run>();
    run->instrument = std::move(instrument);
    run->values = std::move(values);
    try {
        // Works on the new Run alone, so an exception leaves mRun and its histories untouched.
        prepare(*run);
    } catch (const std::exception& error) {
        return base::Error{0, error.what()};
    }
    if (mRun) release();
    mRun = std::move(run);
    mName = defaultName();
    return {};
}

void LuaStrategyInstance::prepare(Run& run) {
    run.impl = mStrategy->createImpl();
    // The callbacks may refer to run because it lives on the heap: moving the pointer into mRun
    // does not move the object.
    run.host.emplace(mHost, *this, mTerminal, run.instrument->getName(),
                     LuaStrategyHostBridge::Callbacks{
                         .pricesChanged = [this] { update(); },
                         .historyLoaded = [&run](int cookie) { run.impl->AsyncOperationFinished(cookie); },
                         .historyReloaded = [&run] { run.impl->recalc(); },
                     });
    run.impl->attach(mStrategy->id(), *run.host, mStrategy->parameters().usableValues(run.values));
    run.impl->Prepare();
}

void LuaStrategyInstance::update() {
    // The evaluation can call code that drops the instance or edits it. These two copies keep the
    // instance and its Run alive until it returns.
    const auto keepAlive = shared_from_this();
    const auto run = mRun;
    run->updateScheduled = mStopped;
    if (mStopped) return;
    try {
        run->impl->Update([&] {
            // A count of 1 means that only keepAlive is left, so everyone else has let go and the
            // evaluation should end.
            const bool isDropped = keepAlive.use_count() == 1;
            return !isDropped && !mStopped && run == mRun && run->host->isReady();
        });
    } catch (const IndicatorError& error) {
        run->host->traceString(error.what());
    }
}

}  // namespace indicators
