// Stores the values of options between runs.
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

    // For exporting options: writes a copy of the value into the record's field named after the option.
    virtual void saveValueTo(base::Item& record, const OptionDescriptor& option) const = 0;
    virtual void readValueFrom(const base::Item& record, const OptionDescriptor& option) = 0;
};

}  // namespace config
