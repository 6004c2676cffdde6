// The names under which dialogs look up their controls, and the groups of controls that they show or hide.
#pragma once

#include <string_view>

namespace ui {

struct ControlId {
    static constexpr std::string_view OKButton = "FXOKButton";
    static constexpr std::string_view CancelButton = "FXCancelButton";
    static constexpr std::string_view AccountCombo = "mAccountCombo";
    static constexpr std::string_view AmountCombo = "mAmountCombo";
    static constexpr std::string_view SymbolCombo = "mSymbolCombo";
};

struct ControlGroupId {
    static constexpr std::string_view StopLimit = "mStopLimitGroup";
    static constexpr std::string_view TimeInForce = "mTimeInForceGroup";
    static constexpr std::string_view TrailingStop = "trailingStopGroup";
    static constexpr std::string_view EntryTrailingStop = "entryTrailingGroup";
    static constexpr std::string_view InPips = "inPipsCheckBox";
    static constexpr std::string_view StopInPips = "stopInPipsCheck";
    static constexpr std::string_view LimitInPips = "limitInPipsCheck";
};

}  // namespace ui
