// One bound of a value that the user may enter.
#pragma once

#include <string_view>

namespace model {

struct MinMaxRestriction {
    double value = 0;
    bool isValueIncluded = false;
    bool isMax = false;

    static constexpr MinMaxRestriction createMin(double value, bool included) { return {value, included, false}; }
    static constexpr MinMaxRestriction createMax(double value, bool included) { return {value, included, true}; }

    // As messages show it: the value entered must be ">=" this one.
    constexpr std::string_view operatorText() const {
        if (isMax) return isValueIncluded ? "<=" : "<";
        return isValueIncluded ? ">=" : ">";
    }
};

}  // namespace model
