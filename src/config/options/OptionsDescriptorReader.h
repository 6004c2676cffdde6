// Reads options descriptors: groups, their categories, and the options in these.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "config/options/OptionGroupDescriptor.h"

namespace base {
class XmlNode;
}

namespace config {

class OptionsDescriptorReader {
public:
    using FindProfile = std::function<std::shared_ptr<IProfile>(std::string_view name)>;
    // Returns false if the option's name is taken.
    using Take = std::function<bool(const std::shared_ptr<OptionDescriptor>&)>;

    OptionsDescriptorReader(FindProfile findProfile, Take take)
        : mFindProfile(std::move(findProfile)), mTake(std::move(take)) {}

    std::shared_ptr<OptionGroupDescriptor> readGroup(const base::XmlNode& group) const;

private:
    std::shared_ptr<OptionCategoryDescriptor> readCategory(const base::XmlNode& category) const;
    std::shared_ptr<OptionDescriptor> readOption(const base::XmlNode& option) const;  // null for a faulty one

    FindProfile mFindProfile;
    Take mTake;
};

}  // namespace config
