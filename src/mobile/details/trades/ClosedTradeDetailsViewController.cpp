#include "mobile/details/trades/ClosedTradeDetailsViewController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/trades/TradeDetailsController.h"

namespace mobile {

using config::ViewResourceId;

ClosedTradeDetailsViewController::ClosedTradeDetailsViewController()
    : RowDetailsViewController(TradingViewId::DetailsClosedTrade) {}

std::shared_ptr<RowDetailsController> ClosedTradeDetailsPhoneViewController::createController() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(detailsView());
    auto controller = std::make_shared<TradeDetailsController>(false, dataModel(), page.header);
    controller->setView(page);
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> ClosedTradeDetailsPhoneViewController::createLayoutController() {
    return std::make_shared<RowDetailsPhoneLayoutController>(
        *this, base::localizedText(ViewResourceId::TabClosedPositions), describeWithId);
}

void ClosedTradeDetailsPhoneViewController::setupRowContent() {
    if (row()) setTitle(base::localizedText(ViewResourceId::TitleTicketDetails, {row()->getString("tradeId")}));
}

}  // namespace mobile
