// Tells which bars belong to the weekend, when the market is closed from Friday to Sunday 17:00 New York time.
#pragma once

#include "base/CivilTime.h"
#include "prices/PeriodUnit.h"

namespace prices {

// `utc` is the bar's date. Day bars are dated on the evening before, so those of Friday and Saturday are weekend
// bars.
bool isWeekendDate(PeriodUnit unit, base::CivilTime utc);

}  // namespace prices
