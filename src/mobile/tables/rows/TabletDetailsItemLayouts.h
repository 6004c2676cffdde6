// The layouts of positions, orders and summaries in the tablet's details panes.
#pragma once

#include "mobile/tables/orders/OrderListItemLayout.h"
#include "mobile/tables/rows/DetailsLinesLayout.h"
#include "mobile/tables/summary/SummaryListItemLayout.h"
#include "mobile/tables/trades/TradeListItemLayout.h"

namespace mobile {

class TradeDetailsItemLayout final : public DetailsLinesLayout<TradeListItemLayout> {
public:
    explicit TradeDetailsItemLayout(std::string_view styleName);
};

class ClosedTradeDetailsItemLayout final : public DetailsLinesLayout<TradeListItemLayout> {
public:
    explicit ClosedTradeDetailsItemLayout(std::string_view styleName);
};

class OrderDetailsItemLayout final : public DetailsLinesLayout<OrderListItemLayout> {
public:
    explicit OrderDetailsItemLayout(std::string_view styleName);
};

// Without hedging only one side holds positions, and the lines of both sides share one place.
class SummaryDetailsItemLayout final : public DetailsLinesLayout<SummaryListItemLayout> {
public:
    SummaryDetailsItemLayout(std::string_view styleName, bool hedging);
};

}  // namespace mobile
