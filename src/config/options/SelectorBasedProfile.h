// A profile that holds the values of many users: each name is stored with its user's selector as a prefix.
#pragma once

#include "config/options/UserProfile.h"

namespace config {

class SelectorBasedProfile final : public UserProfile {
public:
    using UserProfile::UserProfile;

    const std::string& selector() const { return mSelector; }
    // A new selector reloads the options of this profile; an option without a stored value takes its default.
    void setSelector(std::string_view selector, bool reload = true);

    base::Value getValue(std::string_view name, const base::Value& fallback = {}) const override;
    bool setValue(std::string_view name, base::Value value) override;

private:
    std::string getOptionId(std::string_view name) const { return mSelector + std::string(name); }

    std::string mSelector;
};

}  // namespace config
