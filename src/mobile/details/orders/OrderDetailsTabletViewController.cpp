/*
 * Fits the order controller to the tablet: it supplies the table and layout controllers for the
 * pane, words the entries of the row selector, and reports an order that disappears while its
 * deletion is pending. The layout controller gets its formatter through the view controller it is
 * built on, and its long label is the active label with more parts added.
 */
#include "mobile/details/orders/OrderDetailsTabletViewController.h"

#include "mobile/details/RowDetailsTabletLayoutController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderDetailsController.h"
#include "ui/format/RateFormatter.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"

namespace mobile {

namespace {

class OrderTabletLayoutController final : public RowDetailsTabletLayoutController {
public:
    using RowDetailsTabletLayoutController::RowDetailsTabletLayoutController;

protected:
    std::string getRowSelectorLabel(const base::ItemRef& row) const override {
        // A cast to a reference throws std::bad_cast if the item is no model::Row.
        const auto& order = dynamic_cast<const model::Row&>(*row);
        // The row supplies its own precision and pip fraction, so each rate is written as its
        // instrument needs.
        const auto rate = viewController().environment()->rateFormatter()->format(
            order.getNumber("rate"), order.ratePrecision(), order.getNumber("pipFraction"));
        return getRowSelectorActiveLabel(row) + ", " +
               describe(row, {{OrderDetails::Amount, "amountK"}, {OrderDetails::Status, "status"}}) + ", " + rate;
    }
    std::string getRowSelectorActiveLabel(const base::ItemRef& row) const override {
        return describe(row, {{OrderDetails::Side, "isBuy"}, {OrderDetails::Symbol, "currency"}});
    }
};

}  // namespace

// Without a message, a trader who is being asked whether to delete the order would take its execution for the
// deletion.
void OrderDetailsTabletViewController::onRowRemoved(const model::RowRef& order) {
    // Both tests are needed: other orders may go while this one is shown, and this one may go with
    // no deletion pending.
    if (order == row() && isRemoving()) environment()->outcomes().onRowGone(order);
}

std::shared_ptr<RowDetailsController> OrderDetailsTabletViewController::createController() {
    auto controller = std::make_shared<OrderDetailsController>();
    controller->setView(detailsView());
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> OrderDetailsTabletViewController::createLayoutController() {
    return std::make_shared<OrderTabletLayoutController>(*this);
}

}  // namespace mobile
