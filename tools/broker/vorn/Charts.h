// The periods and candles that both protocols offer to charts.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "base/CivilTime.h"
#include "base/Result.h"
#include "broker/PriceHistory.h"

namespace broker::vorn {

struct ChartPeriod {
    std::string_view id;
    Period period;

    int interval() const { return static_cast<int>(period.unit) + 1; }  // its code on the wire
};

std::span<const ChartPeriod> chartPeriods();  // the tick period comes first

struct ChartHistory {
    const Instrument& instrument;
    Period period;
    std::vector<Candle> candles;
};

// The times are UTC.
base::Result<ChartHistory> chartHistory(const PriceHistory& history, std::string_view symbol,
                                        std::string_view periodId, std::optional<base::CivilTime> from,
                                        std::optional<base::CivilTime> to);

}  // namespace broker::vorn
