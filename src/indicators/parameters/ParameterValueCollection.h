// An ordered list of parameter values. A copy is independent of the original.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "indicators/parameters/ParameterValue.h"

namespace indicators {

class ParameterValueCollection {
public:
    int getLength() const { return static_cast<int>(mValues.size()); }
    const ParameterValue& getValue(int index) const { return mValues.at(index); }
    ParameterValue& getValue(int index) { return mValues.at(index); }

    // The first value with that id, or null. `addValue` invalidates the pointer.
    const ParameterValue* findValue(std::string_view id) const;
    ParameterValue* findValue(std::string_view id);

    ParameterValue& addValue(ParameterValue value) { return mValues.emplace_back(std::move(value)); }

    std::string toString() const;  // the values, separated by commas

    auto begin() const { return mValues.begin(); }
    auto end() const { return mValues.end(); }

private:
    std::vector<ParameterValue> mValues;
};

}  // namespace indicators
