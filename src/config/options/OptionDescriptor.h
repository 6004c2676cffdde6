// One option: its type, where it is stored, how the settings edit it, and its value.
#pragma once

#include <memory>

#include "base/Value.h"
#include "config/options/IOptionConstraints.h"
#include "config/options/OptionDataType.h"
#include "config/options/OptionTreeItemDescriptor.h"

namespace config {

class IProfile;

class OptionDescriptor final : public OptionTreeItemDescriptor {
public:
    OptionDescriptor(std::string name, OptionDataType dataType, std::shared_ptr<IProfile> profile,
                     base::Value defaultValue, bool visible, std::string controlType, std::string label = {},
                     std::string description = {});

    OptionDataType dataType() const { return mDataType; }
    const std::shared_ptr<IProfile>& profile() const { return mProfile; }
    // The editor: "ComboBox", "NumberInput", "ToggleSwitch", "ColorSelector" or none.
    const std::string& controlType() const { return mControlType; }

    // A `ListOptionConstraints`, a `NumberOptionConstraints` or null.
    const std::shared_ptr<IOptionConstraints>& constraints() const { return mConstraints; }
    void setConstraints(std::shared_ptr<IOptionConstraints> constraints) { mConstraints = std::move(constraints); }

    const base::Value& defaultValue() const { return mDefaultValue; }
    void setDefaultValue(base::Value value) { mDefaultValue = std::move(value); }

    // The default value until one was set.
    const base::Value& value() const { return hasOwnValue() ? mValue : mDefaultValue; }
    bool hasOwnValue() const { return !mValue.isAbsent(); }
    // True if the value changed. An absent or equal value changes nothing.
    bool setValue(const base::Value& value);

private:
    OptionDataType mDataType;
    std::shared_ptr<IProfile> mProfile;
    std::string mControlType;
    std::shared_ptr<IOptionConstraints> mConstraints;
    base::Value mDefaultValue;
    base::Value mValue;
};

}  // namespace config
