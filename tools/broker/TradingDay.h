// The broker's calendar. A trading day begins at 17:00 New York time of the day before, in summer and in winter.
#pragma once

#include <cstdint>
#include <string>

#include "base/CivilTime.h"
#include "base/Instant.h"

namespace broker {

// Trading days are numbered as the days since 1970.
std::int64_t tradingDay(base::Instant time);
base::Instant beginOfTradingDay(std::int64_t day);
int daysSinceMonday(std::int64_t day);  // 5 and 6 are the weekend

// When the trading day ends on the UTC date of this moment: "22:00:00" in winter, "21:00:00" in summer.
std::string endOfTradingDayText(base::Instant time);

base::CivilTime utcOf(base::Instant time);
base::Instant fromNewYorkTime(base::CivilTime time);

}  // namespace broker
