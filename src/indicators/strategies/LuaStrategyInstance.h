// A running strategy. The terminal may stop, edit, release or drop it from inside a signal.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "indicators/strategies/IStrategyInstance.h"
#include "indicators/strategies/LuaStrategy.h"

namespace indicators {

class LuaStrategyInstance final : public IStrategyInstance,
                                  public std::enable_shared_from_this<LuaStrategyInstance> {
public:
    // It must be owned by a shared_ptr, and is unusable until `edit` has succeeded.
    LuaStrategyInstance(std::shared_ptr<const LuaStrategy> strategy, BrelixHostRef host,
                        IStrategyTerminal& terminal)
        : mStrategy(std::move(strategy)), mHost(std::move(host)), mTerminal(terminal) {}

    StrategyRef strategy() const override { return mStrategy; }
    const std::string& name() const override { return mName; }
    void setName(std::string name) override { mName = std::move(name); }
    const std::string& defaultName() const override { return mRun->impl->instanceName(); }
    const prices::InstrumentRef& instrument() const override { return mRun->instrument; }
    const ParameterValueCollection& parameters() const override { return mRun->values; }
    std::shared_ptr<prices::IHistoryPrice> source() const override { return mRun->host->ticks(); }

    void start() override;
    void stop() override { mStopped = true; }
    bool isStopped() const override { return mStopped; }
    void release() override;
    base::Result<void> edit(prices::InstrumentRef instrument, ParameterValueCollection values) override;

private:
    // Everything that an edit replaces.
    struct Run {
        prices::InstrumentRef instrument;
        ParameterValueCollection values;
        std::optional<LuaStrategyHostBridge> host;
        StrategyImplPtr impl;
        bool updateScheduled = false;
    };

    void prepare(Run& run);
    void update();

    std::shared_ptr<const LuaStrategy> mStrategy;
    BrelixHostRef mHost;
    IStrategyTerminal& mTerminal;
    std::shared_ptr<Run> mRun;
    std::string mName;
    bool mStopped = false;
};

}  // namespace indicators
