/*
 * Looks parameter values up by id and turns them into checked period counts and line looks.
 * Failures are thrown as IndicatorError.
 */
#include "indicators/engine/LuaParametersBridge.h"

#include "indicators/IndicatorError.h"
#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaResourcesBridge.h"

namespace indicators {

// Both bounds are allowed. With the minimum that getShift passes, the range runs from -10000 to
// 10000.
int LuaParametersBridge::getPeriods(std::string_view id, int minimum) const {
    const int value = getInteger(id);
    if (value < minimum || value > maximumPeriods)
        throw IndicatorError(
            CStyleFormat::format(LuaResourcesBridge().text("R_error_periods_range"), {minimum, maximumPeriods}));
    return value;
}

LineLook LuaParametersBridge::getLook(const LineParameters& line) const {
    constexpr int defaultWidth = 2;
    // An empty id means that this aspect was not declared as a parameter, so the fixed colour or
    // style of the line applies, or the default width.
    return {.color = line.colorId.empty() ? line.color : getColor(line.colorId),
            .style = line.styleId.empty() ? line.style : lineStyleFromCode(getInteger(line.styleId)),
            .width = static_cast<double>(line.widthId.empty() ? defaultWidth : getInteger(line.widthId))};
}

const ParameterValue& LuaParametersBridge::find(std::string_view id) const {
    const auto* value = mValues.findValue(id);
    // Throwing here lets the getters use the result without a check.
    if (!value) throw IndicatorError("Unknown parameter: " + std::string(id));
    return *value;
}

}  // namespace indicators
