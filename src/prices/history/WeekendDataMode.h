// What a bar history does with prices from the weekend. The options store the codes.
#pragma once

namespace prices {

enum class WeekendDataMode {
    Show = 0,
    Hide = 1,
    MergeIntoMonday = 2,  // day periods fold them into the next bar; other periods show them
};

constexpr int code(WeekendDataMode mode) { return static_cast<int>(mode); }
constexpr WeekendDataMode weekendDataModeFromCode(int code) {
    return code == 1 || code == 2 ? static_cast<WeekendDataMode>(code) : WeekendDataMode::Show;
}

}  // namespace prices
