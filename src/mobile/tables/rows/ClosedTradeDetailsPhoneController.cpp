/*
 * Fits the phone's trade page to closed positions. The constructor gives the base class the layout
 * that starts with the ticket, and createViewSettings() later takes it from layout() for the texts
 * of the view.
 */
#include "mobile/tables/rows/ClosedTradeDetailsPhoneController.h"

#include "mobile/tables/rows/ClosedTradeDetailsItemPhoneLayout.h"
#include "mobile/tables/rows/ClosedTradeDetailsListSettingsPhone.h"

namespace mobile {

ClosedTradeDetailsPhoneController::ClosedTradeDetailsPhoneController(model::FXDataModel& dataModel,
                                                                     std::shared_ptr<ui::DetailedListHeader> header)
    : TradeDetailsPhoneController(false, dataModel, std::move(header),
                                  std::make_shared<ClosedTradeDetailsItemPhoneLayout>("closedTradeLayout")) {}

std::unique_ptr<ui::IDetailedListSettings> ClosedTradeDetailsPhoneController::createViewSettings(
    stage::Component& view) {
    // Each call makes new settings around the layout and the formatter obtained from the base
    // class.
    return std::make_unique<ClosedTradeDetailsListSettingsPhone>(view, layout(), formatter());
}

}  // namespace mobile
