// The values that the settings screens allow for an option.
#pragma once

#include "base/Value.h"

namespace config {

class IOptionConstraints {
public:
    virtual ~IOptionConstraints() = default;
    virtual bool validateValue(const base::Value& value) const = 0;
};

}  // namespace config
