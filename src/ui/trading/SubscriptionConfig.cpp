/*
 * Keeps the subscribed names in the order in which they were added. A name is added only if it is
 * absent, so none occurs twice.
 */
#include "ui/trading/SubscriptionConfig.h"

#include <algorithm>

namespace ui {

bool SubscriptionConfig::isSubscribed(std::string_view name) const {
    return std::find(mInstruments.begin(), mInstruments.end(), name) != mInstruments.end();
}

void SubscriptionConfig::setSubscription(std::string_view name, bool subscribed) {
    if (subscribed == isSubscribed(name)) return;
    if (subscribed)
        mInstruments.emplace_back(name);
    else
        std::erase(mInstruments, name);
}

}  // namespace ui
