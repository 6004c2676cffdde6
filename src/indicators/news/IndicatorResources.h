// The ids of the calendar indicator's texts, in the bundle that `ChartKernelBundle::indicators` names.
#pragma once

#include <string_view>

namespace indicators {

// Holds the keys under which the indicator's name, description, parameter captions, tips and
// importance choices are looked up. Each constant's value repeats its own name, so renaming one
// means changing its literal and the bundle's entry with it, or the lookup no longer finds the
// text.
struct IndicatorResources {
    static constexpr std::string_view LbNewsName = "LbNewsName";
    static constexpr std::string_view LbNewsDescription = "LbNewsDescription";
    static constexpr std::string_view LbNewsAllInstruments = "LbNewsAllInstruments";
    static constexpr std::string_view LbNewsAllInstrumentsTip = "LbNewsAllInstrumentsTip";
    static constexpr std::string_view LbNewsImportance = "LbNewsImportance";
    static constexpr std::string_view LbNewsImportanceTip = "LbNewsImportanceTip";
    static constexpr std::string_view LbNewsImportanceAll = "LbNewsImportanceAll";
    static constexpr std::string_view LbNewsImportanceMediumPlus = "LbNewsImportanceMediumPlus";
    static constexpr std::string_view LbNewsImportanceHigh = "LbNewsImportanceHigh";
};

}  // namespace indicators
