#include "mobile/shell/SubscriptionConfigController.h"

#include "model/tables/Table.h"
#include "ui/trading/SubscriptionConfig.h"

namespace mobile {

void SubscriptionConfigController::initialize(ui::SubscriptionConfig& subscription,
                                              std::shared_ptr<model::Table> offers) {
    if (mOffers) return;
    mSubscription = &subscription;
    mOffers = std::move(offers);
    mSubscription->reset();
    auto& rows = mOffers->rows();
    for (std::size_t i = 0; i < rows.length(); ++i) take(rows.getRow(static_cast<std::ptrdiff_t>(i)));
    rows.addListener(this);
}

void SubscriptionConfigController::finalize() {
    if (const auto offers = std::exchange(mOffers, nullptr)) offers->rows().removeListener(this);
}

void SubscriptionConfigController::take(const model::RowRef& offer) {
    mSubscription->setSubscription(offer->getString("currency"), offer->getBoolean("subscribed"));
}

}  // namespace mobile
