#include "mobile/details/trades/ClosedTradeDetailsPhoneView.h"

#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

ClosedTradeDetailsPhoneView::ClosedTradeDetailsPhoneView()
    : PhoneRowDetailsView("closedTradeLayout", {TradeDetails::Symbol}, stage::make<TradingListItemRenderer>()) {}

}  // namespace mobile
