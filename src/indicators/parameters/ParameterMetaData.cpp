/*
 * Keeps the bounds and choices of a parameter in the type of its default, and turns stored values
 * into ones to compute with. The constructor and addChoice throw on another type, while
 * setMinValue leaves the old bound in place. usableValue can therefore compare with the bounds
 * once it has checked the value's own type.
 */
#include "indicators/parameters/ParameterMetaData.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace indicators {

ParameterMetaData::ParameterMetaData(ParameterValue defaultValue, std::string name, std::string description,
                                     std::optional<ParameterValue> minimum, std::optional<ParameterValue> maximum)
    : mDefault(std::move(defaultValue)),
      mName(std::move(name)),
      mDescription(std::move(description)),
      mMinValue(std::move(minimum)),
      mMaxValue(std::move(maximum)) {
    if (mMinValue && mMinValue->getType() != getType()) throw std::invalid_argument("minValue");
    if (mMaxValue && mMaxValue->getType() != getType()) throw std::invalid_argument("maxValue");
}

void ParameterMetaData::setMinValue(const ParameterValue& value) {
    if (value.getType() == getType()) mMinValue = value;
}

const ParameterChoice* ParameterMetaData::findChoice(const ParameterValue& value) const {
    const auto found =
        std::ranges::find_if(mChoice, [&](const auto& choice) { return choice.getValue().compare(value) == 0; });
    // Points into mChoice, so a later addChoice can invalidate it. Among equal values the first
    // one added wins.
    return found == mChoice.end() ? nullptr : &*found;
}

void ParameterMetaData::addChoice(ParameterChoice choice) {
    if (choice.getValue().getType() != getType()) throw std::invalid_argument("choice");
    mChoice.push_back(std::move(choice));
}

bool ParameterMetaData::hasFlag(std::string_view flag) const {
    return std::ranges::find(mFlags, flag) != mFlags.end();
}

ParameterValue ParameterMetaData::usableValue(const ParameterValue* value) const {
    if (!value || value->getType() != getType()) return mDefault;
    // Infinity gives the default too, not the nearest bound.
    if (getType() == ParameterType::NUMBER && !std::isfinite(value->getNumber())) return mDefault;

    ParameterValue result = *value;
    // With bounds 2 and 1000, a stored 1 becomes 2 and 5000 becomes 1000.
    if (mMinValue && result.compare(*mMinValue) < 0) result.assign(*mMinValue);
    if (mMaxValue && result.compare(*mMaxValue) > 0) result.assign(*mMaxValue);
    return result;
}

}  // namespace indicators
