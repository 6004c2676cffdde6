// The trading defaults that last until the application ends: amounts by account and symbol, stop and limit
// distances by symbol, and a profile for each kind of dialog.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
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
        friend bool operator==(const Distances&, const Distances&) = default;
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

    // A page for new orders, by what it remembers.
    struct OrderPage {
        std::string accountId;
        std::int32_t offerId;
        std::string symbol;
        std::string_view profileId;
    };
    using OrderEnd = std::function<void(bool isRefused)>;
    // `save` remembers what the trader has chosen for an order. Call the result when the order has ended: a refused
    // choice is forgotten, and the last one before it that was not refused is back. These settings must still
    // exist.
    OrderEnd rememberOrder(const OrderPage& page, const std::function<void()>& save);

private:
    struct OrderChoice {
        double amount;
        Distances distances;
        DefaultSettingsProfile profile;
    };
    OrderChoice choiceOf(const OrderPage& page);
    void replace(const OrderPage& page, const OrderChoice& old, const OrderChoice& with);
    Amount& amountOf(std::string_view accountId, std::int32_t offerId);

    std::map<std::string, Distances> mDistances;
    std::deque<DefaultSettingsProfile> mProfiles;
    std::map<std::pair<std::string, std::int32_t>, Amount> mAmounts;
    std::weak_ptr<DefaultTradingSettings> mNotRefused;  // while orders are on their way: without their choices
};

}  // namespace ui
