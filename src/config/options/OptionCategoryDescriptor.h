// A page of options in the settings.
#pragma once

#include "config/options/OptionDescriptor.h"
#include "config/options/OptionTreeChildren.h"

namespace config {

// Options are kept in the order they were added, and their ownership is shared. Adding one here
// only places it in the tree: Options finds values through its own map, by name.
class OptionCategoryDescriptor final : public OptionTreeItemDescriptor {
public:
    OptionCategoryDescriptor(std::string name, std::string label, bool visible, std::string description,
                             std::string viewType)
        : OptionTreeItemDescriptor(std::move(name), std::move(label), visible, std::move(description)),
          mViewType(std::move(viewType)) {}

    const std::string& viewType() const { return mViewType; }

    std::size_t optionCount() const { return mOptions.count(); }
    OptionDescriptor* getOption(std::size_t index) const { return mOptions.at(index); }  // null outside the range
    // Compares whole names in that order, so of two options with one name the later can be reached
    // by index only; null if none matches.
    OptionDescriptor* getOptionByName(std::string_view name) const { return mOptions.byName(name); }
    void registerOption(std::shared_ptr<OptionDescriptor> option) { mOptions.add(std::move(option)); }

private:
    std::string mViewType;
    OptionTreeChildren<OptionDescriptor> mOptions;
};

}  // namespace config
