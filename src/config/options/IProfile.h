// Where the values of options live between two runs.
#pragma once

#include <string_view>

#include "base/Item.h"

namespace config {

class OptionDescriptor;

class IProfile {
public:
    virtual ~IProfile() = default;

    virtual base::Value getValue(std::string_view name, const base::Value& fallback = {}) const = 0;
    virtual bool setValue(std::string_view name, base::Value value) = 0;

    // For records that carry options elsewhere: a field named by the option holds a copy of its value.
    virtual void saveValueTo(base::Item& record, const OptionDescriptor& option) const = 0;
    virtual void readValueFrom(const base::Item& record, const OptionDescriptor& option) = 0;
};

}  // namespace config
