// All registered options as the tree that the settings show: groups, their categories, their options.
#pragma once

#include "config/options/OptionGroupDescriptor.h"

namespace config {

class OptionTreeDescriptor final {
public:
    std::size_t groupCount() const { return mGroups.count(); }
    OptionGroupDescriptor* getGroup(std::size_t index) const { return mGroups.at(index); }
    OptionGroupDescriptor* getGroupByName(std::string_view name) const { return mGroups.byName(name); }
    void registerGroup(std::shared_ptr<OptionGroupDescriptor> group) { mGroups.add(std::move(group)); }

private:
    OptionTreeChildren<OptionGroupDescriptor> mGroups;
};

}  // namespace config
