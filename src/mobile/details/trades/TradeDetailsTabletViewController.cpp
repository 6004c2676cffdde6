#include "mobile/details/trades/TradeDetailsTabletViewController.h"

#include "mobile/details/RowDetailsTabletLayoutController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/tables/trades/TradeDetailsController.h"

namespace mobile {

namespace {

class TradeTabletLayoutController final : public RowDetailsTabletLayoutController {
public:
    using RowDetailsTabletLayoutController::RowDetailsTabletLayoutController;

protected:
    std::string getRowSelectorLabel(const base::ItemRef& row) const override {
        return getRowSelectorActiveLabel(row) + ", " +
               describe(row, {{TradeDetails::Amount, "amountK"}, {TradeDetails::Ticket, "tradeId"}});
    }
    std::string getRowSelectorActiveLabel(const base::ItemRef& row) const override {
        return describe(row, {{TradeDetails::Side, "isBuy"}, {TradeDetails::Symbol, "currency"}});
    }
};

}  // namespace

std::shared_ptr<RowDetailsController> TradeDetailsTabletViewController::createController() {
    auto controller = std::make_shared<TradeDetailsController>(true, dataModel());
    controller->setView(detailsView());
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> TradeDetailsTabletViewController::createLayoutController() {
    return std::make_shared<TradeTabletLayoutController>(*this);
}

std::shared_ptr<RowDetailsController> ClosedTradeDetailsTabletViewController::createController() {
    auto controller = std::make_shared<TradeDetailsController>(false, dataModel());
    controller->setView(detailsView());
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> ClosedTradeDetailsTabletViewController::createLayoutController() {
    return std::make_shared<TradeTabletLayoutController>(*this);
}

}  // namespace mobile
