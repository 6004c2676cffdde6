// How much an economic release is expected to move the market.
#pragma once

#include <optional>
#include <string_view>

#include "base/AsciiCase.h"

namespace indicators {

enum class EventImportance { Low = 0, Medium = 1, High = 2 };

constexpr int intValue(EventImportance importance) { return static_cast<int>(importance); }

constexpr std::optional<EventImportance> eventImportanceFromCode(int code) {
    return code >= 0 && code <= 2 ? std::optional(static_cast<EventImportance>(code)) : std::nullopt;
}

// "medium" and "high" in any letter case; every other text is Low.
inline EventImportance eventImportanceFromString(std::string_view text) {
    const auto word = base::toLower(text);
    if (word == "high") return EventImportance::High;
    return word == "medium" ? EventImportance::Medium : EventImportance::Low;
}

}  // namespace indicators
