// The profile of a signal strategy: its texts and parameters. It creates the running instances.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "indicators/contracts/IBrelixHost.h"
#include "indicators/parameters/ParameterMetaDataCollection.h"
#include "prices/Instrument.h"

namespace indicators {

class IStrategyInstance;
class IStrategyTerminal;

class IStrategy {
public:
    virtual ~IStrategy() = default;

    virtual const std::string& id() const = 0;
    virtual const std::string& name() const = 0;
    virtual const std::string& description() const = 0;
    virtual std::optional<std::string> getTag(std::string_view name) const = 0;
    virtual const ParameterMetaDataCollection& parameters() const = 0;

    // The instance runs as soon as its prices have loaded. The terminal must outlive it.
    virtual base::Result<std::shared_ptr<IStrategyInstance>> createInstance(
        prices::InstrumentRef instrument, BrelixHostRef host, IStrategyTerminal& terminal,
        ParameterValueCollection values) const = 0;
};

using StrategyRef = std::shared_ptr<const IStrategy>;

}  // namespace indicators
