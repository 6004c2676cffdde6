// What the Alligator and the Gator oscillator, which is computed from it, have in common.
#pragma once

#include <string>

#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaParametersBridge.h"

namespace indicators::overlays {

// The values are ids of indicators. "VIDYA92" is not installed, so choosing it fails.
inline constexpr Alternative smoothingMethods[]{
    {"MVA", "string_alternative_MTH_MVA"},           {"EMA", "string_alternative_MTH_EMA"},
    {"LWMA", "string_alternative_MTH_LWMA"},         {"REGRESSION", "string_alternative_MTH_LSMA"},
    {"SMMA", "string_alternative_MTH_SMMA"},         {"VIDYA", "string_alternative_MTH_Vidya1995"},
    {"VIDYA92", "string_alternative_MTH_Vidya1992"}, {"WMA", "string_alternative_MTH_Wilders"},
};

// The periods and shifts as the instance's name shows them: "13(8),8(5),5(3)".
inline std::string alligatorPeriodsText(const LuaParametersBridge& parameters) {
    const auto value = [&](std::string_view id) { return parameters.getInteger(id); };
    return CStyleFormat::format("%i(%i),%i(%i),%i(%i)", {value("JawN"), value("JawS"), value("TeethN"),
                                                         value("TeethS"), value("LipsN"), value("LipsS")});
}

}  // namespace indicators::overlays
