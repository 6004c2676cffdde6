#include "config/options/SelectorBasedProfile.h"

#include "config/options/Options.h"

namespace config {

void SelectorBasedProfile::setSelector(std::string_view selector, bool reload) {
    if (selector == mSelector) return;
    mSelector = selector;
    if (reload) Options::loadProfile(*this);
}

base::Value SelectorBasedProfile::getValue(std::string_view name, const base::Value& fallback) const {
    const auto value = name.empty() ? base::Value() : UserProfile::getValue(getOptionId(name));
    return value.isAbsent() && !mSelector.empty() ? fallback : value;
}

bool SelectorBasedProfile::setValue(std::string_view name, base::Value value) {
    return !name.empty() && UserProfile::setValue(getOptionId(name), std::move(value));
}

}  // namespace config
