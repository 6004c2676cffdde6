// The stretch of prices that a transport is asked for.
#pragma once

#include <optional>

#include "base/CivilTime.h"
#include "prices/Instrument.h"
#include "prices/ServerSupportedPeriod.h"

namespace prices {

struct HistoryRequest {
    InstrumentRef instrument;
    ServerSupportedPeriod period;
    std::optional<base::CivilTime> from;  // UTC; none: as far back as the counts allow
    std::optional<base::CivilTime> to;    // UTC, inclusive; none: up to the present
    int minimumCount = 0;                 // 0: no minimum
    int maximumCount = 0;                 // 0: no maximum
    bool extendBack = false;              // `to` is the first date of a history that is being extended
};

}  // namespace prices
