// What a controller wants the chart to show of one order, position or average.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "config/options/OptionId.h"
#include "indicators/LineStyle.h"

namespace mobile {

struct TradingLineStyle {
    std::string_view id;
    std::string_view colorOption;
    indicators::LineStyle pattern = indicators::LineStyle::DashDot;

    friend bool operator==(const TradingLineStyle&, const TradingLineStyle&) = default;
};

inline constexpr TradingLineStyle LINE_OPEN{"lineOpen", config::OptionId::ChartOpenLineColor},
    LINE_ENTRY{"lineEntry", config::OptionId::ChartEntryLineColor},
    LINE_CLOSE{"lineBuy", config::OptionId::ChartCloseLineColor, indicators::LineStyle::Solid},
    LINE_STOP{"lineStop", config::OptionId::ChartStopLineColor, indicators::LineStyle::Dot},
    LINE_LIMIT{"lineLimit", config::OptionId::ChartLimitLineColor, indicators::LineStyle::Dot},
    LINE_NET_LONG{"lineNetLong", config::OptionId::ChartNetLongLineColor},
    LINE_NET_SHORT{"lineNetShort", config::OptionId::ChartNetShortLineColor},
    LINE_NET_STOP{"lineNetStop", config::OptionId::ChartNetStopLineColor},
    LINE_NET_LIMIT{"lineNetLimit", config::OptionId::ChartNetLimitLineColor};

// Times are on the clock of the table rows.
struct TradingLine {
    struct Closing {
        double rate = 0;
        base::CivilTime time;
        bool isBuy = false;  // the side of the trade
    };

    std::string id;
    TradingLineStyle style;
    double rate = 0;  // 0 means that there is no line
    std::optional<base::CivilTime> created;
    bool movable = false;
    std::optional<Closing> closing;  // makes it the segment of a closed position
};

}  // namespace mobile
