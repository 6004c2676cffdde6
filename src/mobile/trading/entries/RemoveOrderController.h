// Deletes an entry order from a page that is no dialog: it asks first, and keeps the page busy until the broker has
// answered.
#pragma once

#include <memory>

#include "mobile/trading/forms/CommandController.h"
#include "model/rows/Row.h"

namespace mobile {

class ViewControllerBase;

class RemoveOrderController final : public CommandController {
public:
    // The page owns it.
    RemoveOrderController(std::shared_ptr<ui::DialogEnvironment> environment, ViewControllerBase& page)
        : CommandController(std::move(environment)), mPage(page) {}

    void removeOrder(model::RowRef order, Completion completion = {});

private:
    void onActionConfirmed() override;
    void onCompleted(bool success) override;

    ViewControllerBase& mPage;
    model::RowRef mOrder;
};

}  // namespace mobile
