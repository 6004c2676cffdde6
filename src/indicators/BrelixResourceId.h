// The ids of the engine's own texts in the chart kernel's bundle.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/LocalizedText.h"
#include "prices/ChartKernelBundle.h"

namespace indicators {

// Names the texts that the indicator code looks up in the chart kernel's bundle and fetches them.
// Each constant holds the key itself, spelled like its identifier, and `kernelText` hands such a
// key to the localization lookup together with the values for its placeholders. The compiler
// checks the identifier but not the string, so a key has to change together with its entry in the
// bundle.
struct BrelixResourceId {
    // The names of the price fields; {0} is the name of the history.
    static constexpr std::string_view BrelixHistoryOpen = "BrelixHistoryOpen";
    static constexpr std::string_view BrelixHistoryHigh = "BrelixHistoryHigh";
    static constexpr std::string_view BrelixHistoryLow = "BrelixHistoryLow";
    static constexpr std::string_view BrelixHistoryClose = "BrelixHistoryClose";
    static constexpr std::string_view BrelixHistoryVolume = "BrelixHistoryVolume";
    static constexpr std::string_view BrelixHistoryTypical = "BrelixHistoryTypical";
    static constexpr std::string_view BrelixHistoryMedian = "BrelixHistoryMedian";
    static constexpr std::string_view BrelixHistoryWeighted = "BrelixHistoryWeighted";

    // From here to the oscillator texts the keys come in pairs, a Name and a Desc for the same
    // item.
    static constexpr std::string_view StrParamIndicatorName = "StrParamIndicatorName";
    static constexpr std::string_view StrParamIndicatorDesc = "StrParamIndicatorDesc";
    static constexpr std::string_view StrParamHorizontalShiftName = "StrParamHorizontalShiftName";
    static constexpr std::string_view StrParamHorizontalShiftDesc = "StrParamHorizontalShiftDesc";
    static constexpr std::string_view StrParamVerticalShiftName = "StrParamVerticalShiftName";
    static constexpr std::string_view StrParamVerticalShiftDesc = "StrParamVerticalShiftDesc";
    static constexpr std::string_view StrShiftIndicatorName = "StrShiftIndicatorName";
    static constexpr std::string_view StrShiftIndicatorDesc = "StrShiftIndicatorDesc";
    static constexpr std::string_view StrShiftOscillatorName = "StrShiftOscillatorName";
    static constexpr std::string_view StrShiftOscillatorDesc = "StrShiftOscillatorDesc";

    static constexpr std::string_view IndiOptionYes = "IndiOptionYes";
    static constexpr std::string_view IndiOptionNo = "IndiOptionNo";
};

// The values fill the placeholders by position: for `BrelixHistoryClose`, a list with the
// history's name as its one element supplies {0}. Texts without placeholders need no second
// argument.
inline std::string kernelText(std::string_view id, const std::vector<std::string>& values = {}) {
    return base::localizedTextIn(prices::ChartKernelBundle::bundle, id, values);
}

}  // namespace indicators
