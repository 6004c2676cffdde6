// Keeps the list of subscribed instruments equal to what the offers say.
#pragma once

#include "base/Subscription.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {
class Table;
}
namespace ui {
class SubscriptionConfig;
}

namespace mobile {

class SubscriptionConfigController final : public model::IRowsCollectionListener {
public:
    void initialize(ui::SubscriptionConfig& subscription, model::Table& offers);
    void finalize() { mChanges.end(); }

    void onRowAdded(const model::RowRef& row) override { take(row); }
    void onRowUpdate(const model::RowRef& row) override { take(row); }
    void onRowRemoved(const model::RowRef&) override {}

private:
    void take(const model::RowRef& offer);

    ui::SubscriptionConfig* mSubscription = nullptr;
    base::Subscription mChanges;
};

}  // namespace mobile
