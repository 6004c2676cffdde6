// The answers of a trading server to chart requests, whatever its protocol. The data of an ITradingResponse is one
// of these records; its type shows what was requested. All times are UTC.
#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "base/CivilTime.h"
#include "base/Object.h"

namespace net {

struct ChartInstrumentData {
    std::string name;            // the symbol, as offers name it
    std::int32_t precision = 0;  // decimals of its prices
    std::int32_t sortOrder = 0;
    double pointSize = 0;  // of one pip; 0 where there is no such offer
};

struct ChartInstrumentResponseData final : base::Object {
    std::vector<ChartInstrumentData> instruments;  // in any order
};

struct ChartPeriodData {
    std::string id;             // the server's own; requests send it back
    std::int32_t interval = 0;  // 1 tick, 2 minute, 3 hour, 4 day, 5 week, 6 month, 7 year
    std::int32_t duration = 0;  // in these units
};

struct ChartPeriodResponseData final : base::Object {
    std::vector<ChartPeriodData> periods;  // the first is the 1-tick period
};

// One bar, or one tick, whose bid and ask are the two closes. Prices are the server's, without markups.
struct ChartHistoryPeriodData {
    static constexpr double none = std::numeric_limits<double>::quiet_NaN();

    std::optional<base::CivilTime> date;  // when it begins
    double bidOpen = none, bidHigh = none, bidLow = none, bidClose = none;
    double askOpen = none, askHigh = none, askLow = none, askClose = none;
    double volume = none;
};

struct ChartHistoryResponseData final : base::Object {
    std::vector<ChartHistoryPeriodData> historyPeriods;      // in any order
    std::optional<std::string> lastMinute;                   // the server's current one: "20260105-12:34:00"
    double lastMinuteVolume = ChartHistoryPeriodData::none;  // so far, and part of the last bar's
};

// Instead of results.
struct ChartErrorResponseData final : base::Object {
    explicit ChartErrorResponseData(std::string error) : error(std::move(error)) {}

    std::string error;
};

}  // namespace net
