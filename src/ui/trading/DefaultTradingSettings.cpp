/*
 * Keeps amounts in a map under account and offer, and dialog profiles in a deque searched by id.
 * The setters and rememberOrder reach an amount through amountOf, which creates the entry if
 * needed, while getDefaultAmount only looks and adds nothing.
 */
#include "ui/trading/DefaultTradingSettings.h"

#include <algorithm>

namespace ui {

double DefaultTradingSettings::getDefaultAmount(std::string_view accountId, std::int32_t offerId) const {
    const auto found = mAmounts.find({std::string(accountId), offerId});
    if (found == mAmounts.end()) return 0;
    // A rootAmount of 25 wins over an amount of 10; with rootAmount 0 the result is 10.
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
    // try_emplace leaves an existing entry as it is, so the new Amount counts only at the first
    // use of a key.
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
    // Adding at the end of a deque leaves references to its other elements valid, which a vector
    // would not.
    return mProfiles.emplace_back(DefaultSettingsProfile{.id = std::string(id)});
}

std::function<void()> DefaultTradingSettings::rememberOrder(std::string_view accountId, std::int32_t offerId,
                                                            const std::function<void()>& save) {
    // A reference, not a copy, because save is expected to change this very entry. Map entries
    // stay in place when others are added, so it can also be used when the answer comes later.
    auto& amount = amountOf(accountId, offerId).amount;
    const double before = amount;
    save();
    // The refused amount is read after save. If 10 became 50, a refusal brings back 10; if 50
    // became 20, it stays 20.
    return [&amount, before, refused = amount] {
        if (amount == refused) amount = std::min(before, refused);  // else another one has been chosen since
    };
}

}  // namespace ui
