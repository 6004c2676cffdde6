#include "mobile/shell/SubscriptionConfigController.h"

#include "model/tables/Table.h"
#include "ui/trading/SubscriptionConfig.h"

namespace mobile {

void SubscriptionConfigController::initialize(ui::SubscriptionConfig& subscription, model::Table& offers) {
    if (mChanges) return;
    mSubscription = &subscription;
    mSubscription->reset();
    auto& rows = offers.rows();
    for (std::size_t i = 0; i < rows.length(); ++i) take(rows.getRow(static_cast<std::ptrdiff_t>(i)));
    mChanges = rows.subscribe(*this);
}

void SubscriptionConfigController::take(const model::RowRef& offer) {
    mSubscription->setSubscription(offer->getString("currency"), offer->getBoolean("subscribed"));
}

}  // namespace mobile
