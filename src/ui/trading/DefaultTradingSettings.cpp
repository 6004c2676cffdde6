#include "ui/trading/DefaultTradingSettings.h"

#include <algorithm>

namespace ui {

double DefaultTradingSettings::getDefaultAmount(std::string_view accountId, std::int32_t offerId) const {
    const auto found = mAmounts.find({std::string(accountId), offerId});
    if (found == mAmounts.end()) return 0;
    return found->second.rootAmount != 0 ? found->second.rootAmount : found->second.amount;
}

void DefaultTradingSettings::setDefaultAmount(std::string_view accountId, std::int32_t offerId, double amount) {
    amountOf(accountId, offerId).amount = amount;
}

void DefaultTradingSettings::setDefaultRootAmount(std::string_view accountId, std::int32_t offerId,
                                                  double rootAmount) {
    amountOf(accountId, offerId).rootAmount = rootAmount;
}

DefaultTradingSettings::Amount& DefaultTradingSettings::amountOf(std::string_view accountId, std::int32_t offerId) {
    const std::string id(accountId);
    return mAmounts.try_emplace({id, offerId}, Amount{id, offerId}).first->second;
}

std::vector<DefaultTradingSettings::Amount> DefaultTradingSettings::amounts() const {
    std::vector<Amount> all;
    for (const auto& [key, amount] : mAmounts) all.push_back(amount);
    return all;
}

DefaultSettingsProfile& DefaultTradingSettings::getProfile(std::string_view id) {
    const auto found =
        std::find_if(mProfiles.begin(), mProfiles.end(), [&](auto& profile) { return profile.id == id; });
    if (found != mProfiles.end()) return *found;
    return mProfiles.emplace_back(DefaultSettingsProfile{.id = std::string(id)});
}

DefaultTradingSettings::OrderEnd DefaultTradingSettings::rememberOrder(const OrderPage& page,
                                                                       const std::function<void()>& save) {
    auto notRefused = mNotRefused.lock();
    if (!notRefused) mNotRefused = notRefused = std::make_shared<DefaultTradingSettings>(*this);
    save();
    return [this, notRefused, page, chosen = choiceOf(page)](bool isRefused) {
        if (isRefused)
            replace(page, chosen, notRefused->choiceOf(page));
        else
            notRefused->replace(page, notRefused->choiceOf(page), chosen);
    };
}

DefaultTradingSettings::OrderChoice DefaultTradingSettings::choiceOf(const OrderPage& page) {
    return {amountOf(page.accountId, page.offerId).amount, distances(page.symbol), getProfile(page.profileId)};
}

// Whatever has been chosen since stays.
void DefaultTradingSettings::replace(const OrderPage& page, const OrderChoice& old, const OrderChoice& with) {
    const auto replaceOld = [](auto& value, const auto& before, const auto& after) {
        if (value == before) value = after;
    };
    replaceOld(amountOf(page.accountId, page.offerId).amount, old.amount, with.amount);
    replaceOld(distances(page.symbol), old.distances, with.distances);
    replaceOld(getProfile(page.profileId), old.profile, with.profile);
}

}  // namespace ui
