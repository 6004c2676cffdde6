// The ids of the screens that other code refers to. A screen also stores its view data under its id.
#pragma once

#include <string_view>

namespace mobile {

struct TradingViewId {
    static constexpr std::string_view CreateEntry = "createEntry", CreateMarket = "createMarket",
                                      CreateSimpleOCO = "createSimpleOCO", CloseTradeByOpen = "closeByOpen",
                                      CloseTrade = "closeTrade", CloseTradeSet = "closeTradeSet";
    static constexpr std::string_view Main = "main";
    // The tabs of the main screen.
    static constexpr std::string_view Rates = "symbolsView", Orders = "ordersView", OpenPositions = "tradesView",
                                      ClosedPositions = "closedTrades", Summary = "summaryView",
                                      Actions = "actionsView", News = "newsView";
    static constexpr std::string_view DetailsSymbol = "symbolDetails", DetailsClosedTrade = "closedTradeDetails",
                                      DetailsOrder = "orderDetails", DetailsTrade = "tradeDetails",
                                      DetailsSummary = "summaryDetails";
};

}  // namespace mobile
