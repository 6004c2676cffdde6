#include "mobile/tables/rows/TabletDetailsItemLayouts.h"

#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

namespace {

std::vector<DetailsLine> tradeDetailsLines() {
    using namespace TradeDetails;
    return {{0, {{AccountLabel, Account}, {TicketLabel, Ticket}, {RollLabel, Roll}, {CommLabel, Comm}}}};
}

std::vector<DetailsLine> closedTradeDetailsLines() {
    using namespace TradeDetails;
    return {{1, {{OpenInfo}, {CloseInfo}}}, {0, {{AccountLabel, Account}, {RollLabel, Roll}, {CommLabel, Comm}}}};
}

std::vector<DetailsLine> orderDetailsLines() {
    using namespace OrderDetails;
    return {{0, {{AccountLabel, Account}, {ExpireDateLabel, ExpireDate}, {TypeLabel, Type}}}};
}

std::vector<DetailsLine> summaryDetailsLines(bool hedging) {
    using namespace SummaryDetails;
    return {{hedging ? 1 : 0,
             {{Sell, SellAverageOpenLabel, SellAverageOpen},
              {SellCloseLabel, SellClose},
              {SellAmountLabel, SellAmount},
              {SellPLLabel, SellPL}}},
            {0,
             {{Buy, BuyAverageOpenLabel, BuyAverageOpen},
              {BuyCloseLabel, BuyClose},
              {BuyAmountLabel, BuyAmount},
              {BuyPLLabel, BuyPL}}}};
}

}  // namespace

TradeDetailsItemLayout::TradeDetailsItemLayout(std::string_view styleName)
    : DetailsLinesLayout(styleName, tradeDetailsLines()) {}

ClosedTradeDetailsItemLayout::ClosedTradeDetailsItemLayout(std::string_view styleName)
    : DetailsLinesLayout(styleName, closedTradeDetailsLines()) {}

OrderDetailsItemLayout::OrderDetailsItemLayout(std::string_view styleName)
    : DetailsLinesLayout(styleName, orderDetailsLines()) {}

SummaryDetailsItemLayout::SummaryDetailsItemLayout(std::string_view styleName, bool hedging)
    : DetailsLinesLayout(styleName, summaryDetailsLines(hedging)) {}

}  // namespace mobile
