#include "mobile/details/trades/TradeDetailsPhoneView.h"

#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

TradeDetailsPhoneView::TradeDetailsPhoneView()
    : PhoneRowDetailsView("tradeLayout", {TradeDetails::Symbol, TradeDetails::Ticket},
                          stage::make<TradingListItemRenderer>()) {}

}  // namespace mobile
