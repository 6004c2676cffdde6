// What groups, categories and options have in common: a name, their texts, and whether the settings show them.
#pragma once

#include <string>

namespace config {

class OptionTreeItemDescriptor {
public:
    const std::string& name() const { return mName; }
    const std::string& label() const { return mLabel; }
    const std::string& description() const { return mDescription; }

    // Changes at run time: what an account or a device lacks is hidden.
    bool isVisible() const { return mVisible; }
    void setVisible(bool visible) { mVisible = visible; }

protected:
    OptionTreeItemDescriptor(std::string name, std::string label, bool visible, std::string description = {})
        : mName(std::move(name)),
          mLabel(std::move(label)),
          mDescription(std::move(description)),
          mVisible(visible) {}
    ~OptionTreeItemDescriptor() = default;

private:
    std::string mName;
    std::string mLabel;
    std::string mDescription;
    bool mVisible;
};

}  // namespace config
