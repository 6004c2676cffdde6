// The controller of the tablet's pane of an entry order.
#pragma once

#include "mobile/details/orders/OrderDetailsViewController.h"

namespace mobile {

class OrderDetailsTabletViewController final : public OrderDetailsViewController {
public:
    void onRowRemoved(const model::RowRef& order) override;

protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
};

}  // namespace mobile
