// Which orders and positions a chart shows. The codes are stored in the option "chartTradingLinesMode".
#pragma once

#include <optional>

namespace mobile {

enum class TradingLinesMode {
    Default = 0,  // the row of the details page
    All = 1,      // all rows of its symbol
    None = 2
};

constexpr std::optional<TradingLinesMode> tradingLinesModeFromCode(int code) {
    return code >= 0 && code <= 2 ? std::optional(static_cast<TradingLinesMode>(code)) : std::nullopt;
}

}  // namespace mobile
