/*
 * Accepts a value that loosely equals the data of one choice; without choices nothing is accepted.
 */
#include "config/options/ListOptionConstraints.h"

#include <algorithm>

namespace config {

bool ListOptionConstraints::validateValue(const base::Value& value) const {
    return std::ranges::any_of(mValues, [&](const Entry& entry) { return value.looselyEquals(entry.data); });
}

}  // namespace config
