/*
 * Takes the count from the history at each call, so added bars show up at once.
 */
#include "chart/frames/IdenticalPeriodConverter.h"

#include "prices/history/IHistory.h"

namespace chart {

int IdenticalPeriodConverter::periodCount() const { return mHistory->getLength(); }

}  // namespace chart
