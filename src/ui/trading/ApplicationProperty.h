// The switches of the trading dialogs that a build of the application may set.
#pragma once

#include <string_view>

namespace ui {

struct ApplicationProperty {
    std::string_view name;

    static const ApplicationProperty TimeInForceEnabled, TrailingStopEnabled, EntryTrailingStopEnabled;
    static const ApplicationProperty ECNExecution;  // "true": day orders in place of good-till-date ones
    static const ApplicationProperty FullDayExpirationSupport, MarketFOKExecutionEnabled;
    static const ApplicationProperty RangeExecutionEnabled, LimitExecutionEnabled, VWAPEnabled,
        SweepExecutionEnabled;
};

inline constexpr ApplicationProperty ApplicationProperty::TimeInForceEnabled{"TimeInForceEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::TrailingStopEnabled{"TrailingStopEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::EntryTrailingStopEnabled{"EntryTrailingStopEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::ECNExecution{"ECNExecution"};
inline constexpr ApplicationProperty ApplicationProperty::FullDayExpirationSupport{"FullDayExpirationSupport"};
inline constexpr ApplicationProperty ApplicationProperty::MarketFOKExecutionEnabled{"MarketFOKExecutionEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::RangeExecutionEnabled{"RangeExecutionEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::LimitExecutionEnabled{"LimitExecutionEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::VWAPEnabled{"VWAPEnabled"};
inline constexpr ApplicationProperty ApplicationProperty::SweepExecutionEnabled{"SweepExecutionEnabled"};

}  // namespace ui
