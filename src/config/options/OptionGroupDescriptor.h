// The categories that belong to one part of the system.
#pragma once

#include "config/options/OptionCategoryDescriptor.h"

namespace config {

// The middle level of the tree, between OptionTreeDescriptor and the pages of options. It passes
// no description to its base, so description() is empty for a group.
class OptionGroupDescriptor final : public OptionTreeItemDescriptor {
public:
    OptionGroupDescriptor(std::string name, std::string label, bool visible)
        : OptionTreeItemDescriptor(std::move(name), std::move(label), visible) {}

    std::size_t categoryCount() const { return mCategories.count(); }
    OptionCategoryDescriptor* getCategory(std::size_t index) const { return mCategories.at(index); }
    OptionCategoryDescriptor* getCategoryByName(std::string_view name) const { return mCategories.byName(name); }
    // The category must not be null, since a lookup by name reads the name of each item it passes.
    void registerCategory(std::shared_ptr<OptionCategoryDescriptor> category) {
        mCategories.add(std::move(category));
    }

private:
    OptionTreeChildren<OptionCategoryDescriptor> mCategories;
};

}  // namespace config
