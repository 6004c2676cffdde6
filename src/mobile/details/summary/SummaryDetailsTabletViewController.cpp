/*
 * Supplies the tablet pane of a symbol's positions with its table and layout controllers. Commands
 * and buttons come from SummaryDetailsViewController, and the row selector keeps the standard
 * labels.
 */
#include "mobile/details/summary/SummaryDetailsTabletViewController.h"

#include "mobile/details/RowDetailsTabletLayoutController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/summary/SummaryDetailsController.h"

namespace mobile {

std::shared_ptr<RowDetailsController> SummaryDetailsTabletViewController::createController() {
    // Hedging is read once, when the controller is made.
    auto controller = std::make_shared<SummaryDetailsController>(application().isHedgingEnabled());
    controller->setView(detailsView());
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> SummaryDetailsTabletViewController::createLayoutController() {
    return std::make_shared<RowDetailsTabletLayoutController>(*this);
}

}  // namespace mobile
