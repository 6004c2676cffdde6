// A strategy that watches the prices of one instrument.
#pragma once

#include <memory>
#include <string>

#include "indicators/strategies/IStrategy.h"
#include "prices/history/IHistoryPrice.h"

namespace indicators {

class IStrategyInstance {
public:
    virtual ~IStrategyInstance() = default;

    virtual StrategyRef strategy() const = 0;
    virtual const std::string& name() const = 0;
    virtual void setName(std::string name) = 0;
    virtual const std::string& defaultName() const = 0;  // the one that the strategy gave it
    virtual const prices::InstrumentRef& instrument() const = 0;
    virtual const ParameterValueCollection& parameters() const = 0;
    virtual std::shared_ptr<prices::IHistoryPrice> source() const = 0;  // the ticks of both sides

    // `start` evaluates once if prices have changed while the instance was stopped.
    virtual void start() = 0;
    virtual void stop() = 0;
    virtual bool isStopped() const = 0;
    virtual void release() = 0;  // removes its histories; destruction does the same

    // Starts afresh with these settings. After an error the instance is as it was before.
    virtual base::Result<void> edit(prices::InstrumentRef instrument, ParameterValueCollection values) = 0;
};

}  // namespace indicators
