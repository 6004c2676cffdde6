// What produces a series: prices, one output of an indicator, or a group of outputs. Saved charts store the texts.
#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>

namespace prices {

enum class HistorySourceType { PRICE, INDIOUTPUT, INDIGROUP };

constexpr std::string_view type(HistorySourceType source) {
    constexpr std::string_view names[]{"price", "indioutput", "indigroup"};
    return names[static_cast<int>(source)];
}

constexpr std::optional<HistorySourceType> historySourceTypeFromString(std::string_view text) {
    using enum HistorySourceType;
    for (const auto source : {PRICE, INDIOUTPUT, INDIGROUP})
        if (type(source) == text) return source;
    return std::nullopt;
}

}  // namespace prices
