// Makes a family's chart requests, to be sent through the transport view of its session.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "base/CivilTime.h"
#include "model/commands/ITradingRequest.h"

namespace net {

class IChartRequestFactory {
public:
    using Request = std::shared_ptr<model::ITradingRequest>;

    virtual ~IChartRequestFactory() = default;

    virtual Request getInstruments() = 0;
    virtual Request getPeriods() = 0;
    virtual Request getAmounts() = 0;
    // Times read UTC. `depth` is the largest number of bars wanted, 0 for all; families may ignore it.
    virtual Request getHistory(std::string_view instrument, std::string_view periodId,
                               std::optional<base::CivilTime> from, std::optional<base::CivilTime> to,
                               int depth = 0) = 0;
};

}  // namespace net
