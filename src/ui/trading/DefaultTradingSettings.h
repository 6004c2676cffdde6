// The trading defaults that last until the application ends: amounts by account and symbol, stop and limit
// distances by symbol, and a profile for each kind of dialog.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "ui/trading/DefaultSettingsProfile.h"

namespace ui {

class DefaultTradingSettings {
public:
    // Of the last position's stop and limit in an instrument, in pips from the market.
    struct Distances {
        double stop = 0, limit = 0;
    };
    Distances& distances(const std::string& symbol) { return mDistances[symbol]; }

    // In thousands; 0 where none was traded yet.
    double getDefaultAmount(std::string_view accountId, std::int32_t offerId) const;
    void setDefaultAmount(std::string_view accountId, std::int32_t offerId, double amount);
    // Unless it is 0, it takes precedence over the remembered amount.
    void setDefaultRootAmount(std::string_view accountId, std::int32_t offerId, double rootAmount);

    struct Amount {
        std::string accountId;
        std::int32_t offerId = 0;
        double amount = 0, rootAmount = 0;
    };
    std::vector<Amount> amounts() const;

    // Created at the first call; the reference stays valid.
    DefaultSettingsProfile& getProfile(std::string_view id);

    // `save` remembers what the trader has chosen for an order that is about to be sent. Call the result if the
    // server refuses the order: an amount that it has refused is not offered again in place of a smaller one. These
    // settings must still exist.
    std::function<void()> rememberOrder(std::string_view accountId, std::int32_t offerId,
                                        const std::function<void()>& save);

private:
    Amount& amountOf(std::string_view accountId, std::int32_t offerId);

    std::map<std::string, Distances> mDistances;
    std::deque<DefaultSettingsProfile> mProfiles;
    std::map<std::pair<std::string, std::int32_t>, Amount> mAmounts;
};

}  // namespace ui
