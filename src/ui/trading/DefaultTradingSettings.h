// The trading defaults that last until the application ends: amounts by account and symbol, stop and limit
// distances, and a profile for each kind of dialog.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <string>
#include <string_view>

#include "ui/trading/DefaultSettingsProfile.h"

namespace ui {

class DefaultTradingSettings {
public:
    double stopDistance() const { return mStopDistance; }  // of the last position's stop, from the market
    void setStopDistance(double distance) { mStopDistance = distance; }
    double limitDistance() const { return mLimitDistance; }
    void setLimitDistance(double distance) { mLimitDistance = distance; }

    // In thousands; 0 where none was traded yet.
    double getDefaultAmount(std::string_view accountId, std::int32_t offerId) const;
    void setDefaultAmount(std::string_view accountId, std::int32_t offerId, double amount);

    // Made at the first question; the reference stays valid.
    DefaultSettingsProfile& getProfile(std::string_view id);

private:
    double mStopDistance = 0, mLimitDistance = 0;
    std::deque<DefaultSettingsProfile> mProfiles;
    std::map<std::pair<std::string, std::int32_t>, double> mAmounts;
};

}  // namespace ui
