/*
 * Checks a number against two limits, with mRestriction naming which side is allowed and whether
 * the limits belong to it.
 */
#include "config/options/NumberOptionConstraints.h"

namespace config {

bool NumberOptionConstraints::validateValue(const base::Value& value) const {
    const double v = value.toNumber();
    // NaN fails all these comparisons, so it passes only with an empty restriction.
    const bool above = v > mMin, atLeast = v >= mMin, below = v < mMax, atMost = v <= mMax;
    // With the limits 1 and 5, "[)" allows 1 but not 5, and "][" allows both but not 3.
    const struct {
        std::string_view restriction;
        bool valid;
    } cases[] = {
        {"", true},
        {"<=", atMost},
        {"<", below},
        {">=", atLeast},
        {">", above},
        {"[]", atLeast && atMost},
        {"()", above && below},
        {"(]", above && atMost},
        {"[)", atLeast && below},
        {"][", v <= mMin || v >= mMax},
        {")(", v < mMin || v > mMax},
        {")[", v < mMin || v >= mMax},
        {"](", v <= mMin || v > mMax},
    };
    for (const auto& c : cases) {
        if (c.restriction == mRestriction) return c.valid;
    }
    // An unknown restriction allows nothing.
    return false;
}

}  // namespace config
