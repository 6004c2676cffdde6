// Reads price histories without knowing their kind: the latest price, dates and indexes beyond the loaded bars,
// and the sources that drawings and indicators are bound to.
#pragma once

#include <memory>
#include <string_view>

#include "base/CivilTime.h"

namespace prices {
class HistoryInfo;
class IHistory;
enum class HistorySourceType;
enum class PeriodUnit;
}  // namespace prices

namespace indicators {
class IIndicatorInstance;
}

namespace chart {

struct PriceUtils {
    using HistoryRef = std::shared_ptr<prices::IHistory>;

    static double getLatestPrice(const prices::IHistory& history);  // 0 for an empty history

    // Outside the loaded bars both extrapolate as if there were no weekends, and are each other's inverse. An empty
    // history gives -1 and the present time.
    static int getPeriod(const prices::IHistory& history, base::CivilTime date);
    static base::CivilTime getDate(const prices::IHistory& history, int period);

    // The history to draw or compute on for a price source; null for the source of an indicator.
    static HistoryRef convertHistory(const HistoryRef& history, const prices::HistoryInfo& source);
    // A new view of one field ("open", "high", "volume", ...); the close for an unknown id.
    static HistoryRef createHistoryWrapper(const HistoryRef& history, std::string_view sourceId);
    // An output by its id, or a group by "group" or "group.field"; null when there is none.
    static HistoryRef lookupOutputHistory(const indicators::IIndicatorInstance& instance,
                                          prices::HistorySourceType sourceType, std::string_view subId);

    static prices::PeriodUnit getPeriodUnit(std::string_view text);  // hours for "hour", else ticks
};

}  // namespace chart
