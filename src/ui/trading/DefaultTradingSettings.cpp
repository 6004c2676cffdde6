#include "ui/trading/DefaultTradingSettings.h"

#include <algorithm>

namespace ui {

double DefaultTradingSettings::getDefaultAmount(std::string_view accountId, std::int32_t offerId) const {
    const auto found = mAmounts.find({std::string(accountId), offerId});
    return found == mAmounts.end() ? 0 : found->second;
}

void DefaultTradingSettings::setDefaultAmount(std::string_view accountId, std::int32_t offerId, double amount) {
    mAmounts[{std::string(accountId), offerId}] = amount;
}

DefaultSettingsProfile& DefaultTradingSettings::getProfile(std::string_view id) {
    const auto found =
        std::find_if(mProfiles.begin(), mProfiles.end(), [&](auto& profile) { return profile.id == id; });
    if (found != mProfiles.end()) return *found;
    return mProfiles.emplace_back(DefaultSettingsProfile{.id = std::string(id)});
}

}  // namespace ui
