// The tablet's panes of an open and of a closed position.
#pragma once

#include "mobile/details/TabletRowDetailsView.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

class TradeDetailsView : public TabletRowDetailsView {
public:
    explicit TradeDetailsView(std::string layoutStyleName = "tradeLayout")
        : TabletRowDetailsView(std::move(layoutStyleName), {TradeDetails::Side, TradeDetails::Symbol},
                               stage::make<TradingListItemRenderer>()) {}
};

class ClosedTradeDetailsView final : public TradeDetailsView {
public:
    ClosedTradeDetailsView() : TradeDetailsView("closedTradeLayout") {}
};

}  // namespace mobile
