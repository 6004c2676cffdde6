// Reads the parameter values of a running indicator or strategy by id. An undeclared id or a wrong type throws.
#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "indicators/elements/IndicatorLineBase.h"
#include "indicators/engine/Declarations.h"
#include "indicators/parameters/ParameterValueCollection.h"

namespace indicators {

class LuaParametersBridge {
public:
    // No window and no shift may be longer, so that a stored value cannot exhaust memory or time.
    static constexpr int maximumPeriods = 10'000;

    explicit LuaParametersBridge(ParameterValueCollection values = {}) : mValues(std::move(values)) {}

    const ParameterValueCollection& values() const { return mValues; }

    int getInteger(std::string_view id) const { return find(id).getInt(); }
    double getDouble(std::string_view id) const { return find(id).getNumber(); }
    bool getBoolean(std::string_view id) const { return find(id).getBoolean(); }
    base::Colour getColor(std::string_view id) const { return find(id).getColor(); }
    std::string getString(std::string_view id) const { return find(id).toString(); }  // of any type

    // An integer from `minimum` to `maximumPeriods`; any other value throws an IndicatorError.
    int getPeriods(std::string_view id, int minimum = 1) const;
    int getShift(std::string_view id) const { return getPeriods(id, -maximumPeriods); }

    LineLook getLook(const LineParameters& line) const;

private:
    const ParameterValue& find(std::string_view id) const;

    ParameterValueCollection mValues;
};

}  // namespace indicators
