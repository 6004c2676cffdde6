// One named alternative of a parameter.
#pragma once

#include <string>
#include <utility>

#include "indicators/parameters/ParameterValue.h"

namespace indicators {

// The constructor takes both parts by value and moves them in. The getters return references into
// the object, which must not outlive it.
class ParameterChoice {
public:
    ParameterChoice(std::string name, ParameterValue value) : mName(std::move(name)), mValue(std::move(value)) {}

    const std::string& getName() const { return mName; }
    const ParameterValue& getValue() const { return mValue; }

private:
    std::string mName;
    ParameterValue mValue;
};

}  // namespace indicators
