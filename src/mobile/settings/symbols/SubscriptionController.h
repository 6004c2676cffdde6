// The subscription logic of the symbols page. It keeps each row's check mark equal to the item's tick.
#pragma once

#include "ui/dialogs/subscriptions/SubscriptionListDialogControllerBase.h"

namespace mobile {

class SubscriptionController final : public ui::SubscriptionListDialogControllerBase {
public:
    explicit SubscriptionController(std::shared_ptr<ui::IGridController> grid)
        : SubscriptionListDialogControllerBase(std::move(grid)) {}

protected:
    void setItemStatus(const base::ItemRef& item, bool subscribed) override {
        item->set("isChecked", subscribed);
        SubscriptionListDialogControllerBase::setItemStatus(item, subscribed);
    }
};

}  // namespace mobile
