// Turns the raw answer to a chart request into the chart records of the session layer.
//
// The answer is an object with "RequestID" and one of these members:
//   error           a text
//   instruments     objects with name, precision, sortOrder and pointSize
//   periods         objects with id, interval and duration
//   amounts         numbers
//   historyPeriods  lists of: the date in milliseconds since 1970 UTC; open, high, low and close of the bid;
//                   the same of the ask; the volume. Beside it, lastMinute and lastMinuteVolume may be given.
#pragma once

#include "base/Value.h"

namespace net::vorn {

// An answer with amounts, or of no known form, is returned as it is.
base::Value readChartAnswer(const base::Value& answer);

}  // namespace net::vorn
