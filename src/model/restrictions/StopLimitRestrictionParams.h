// What the bounds of a stop or limit depend on. Forms keep one and update it as the market and the entries change.
#pragma once

#include <cstdint>
#include <optional>

#include "model/enums/CloseOrderType.h"
#include "model/enums/MarketSide.h"

namespace model {

struct StopLimitRestrictionParams {
    std::int32_t offerId = 0;
    double bid = 0;
    double ask = 0;
    std::optional<CloseOrderType> orderType;
    std::optional<MarketSide> side;  // of the order or position that the stop or limit belongs to
    double customOffset = 0;         // pips that the user prefers for the default; 0 for no preference
    double openRate = 0;             // positions only
    double entryRate = 0;            // entry and net orders only; for a net order the market rate of its side
};

}  // namespace model
