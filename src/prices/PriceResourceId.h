// The ids of this folder's texts in the chart kernel's bundle.
#pragma once

#include <string_view>

namespace prices::PriceResourceId {

inline constexpr std::string_view PriceBarHistoryName = "PriceBarHistoryName";
inline constexpr std::string_view PriceTickHistoryName = "PriceTickHistoryName";
inline constexpr std::string_view PriceUnknownValue = "PriceUnknownValue";
inline constexpr std::string_view PriceBarName = "PriceBarName";
inline constexpr std::string_view PriceTickName = "PriceTickName";
inline constexpr std::string_view PeriodUnitNameTick = "PeriodUnitNameTick";
inline constexpr std::string_view PeriodUnitNameMinute = "PeriodUnitNameMinute";
inline constexpr std::string_view PeriodUnitNameHour = "PeriodUnitNameHour";
inline constexpr std::string_view PeriodUnitNameDay = "PeriodUnitNameDay";
inline constexpr std::string_view PeriodUnitNameWeek = "PeriodUnitNameWeek";
inline constexpr std::string_view PeriodUnitNameMonth = "PeriodUnitNameMonth";
inline constexpr std::string_view PeriodUnitNameYear = "PeriodUnitNameYear";
inline constexpr std::string_view PriceAskName = "PriceAskName";
inline constexpr std::string_view PriceBidName = "PriceBidName";
inline constexpr std::string_view PriceNoConnection = "PriceNoConnection";
inline constexpr std::string_view PriceArchiveDamaged = "PriceArchiveDamaged";
inline constexpr std::string_view PriceNotAvailable = "PriceNotAvailable";

}  // namespace prices::PriceResourceId
