#include "mobile/details/orders/OrderDetailsTabletViewController.h"

#include "mobile/details/RowDetailsTabletLayoutController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderDetailsController.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/dialogs/RemovalText.h"
#include "ui/format/RateFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

namespace {

class OrderTabletLayoutController final : public RowDetailsTabletLayoutController {
public:
    using RowDetailsTabletLayoutController::RowDetailsTabletLayoutController;

protected:
    std::string getRowSelectorLabel(const base::ItemRef& row) const override {
        const auto& order = dynamic_cast<const model::Row&>(*row);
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
// deletion. The position that an executed order has opened follows later in the same server message.
void OrderDetailsTabletViewController::onRowRemoved(const model::RowRef& order) {
    if (order != row() || !isRemoving() || rowRemovedText().empty()) return;
    application().view().callLater(
        [order, environment = environment()] { environment->alerts().information(ui::removalText(*order)); });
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
