#include "mobile/details/trades/ClosedTradeDetailsPhoneView.h"

#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

ClosedTradeDetailsPhoneView::ClosedTradeDetailsPhoneView()
    : PhoneRowDetailsView("tradeLayout", {TradeDetails::Symbol}, stage::make<TradingListItemRenderer>()) {}

}  // namespace mobile
