// What the trader types for an amount. The codes are stored.
#pragma once

#include <optional>

namespace ui {

enum class AmountMode {
    Lot = 0,          // the amount
    PointVisual = 1,  // the amount, with the money per pip beside it
    PointTrade = 2    // the money per pip, in the account's currency
};

constexpr std::optional<AmountMode> amountModeFromCode(int code) {
    if (code < 0 || code > static_cast<int>(AmountMode::PointTrade)) return std::nullopt;
    return static_cast<AmountMode>(code);
}

}  // namespace ui
