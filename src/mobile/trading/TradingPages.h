// Opens the trading pages for the selected account. Without a navigator they open in the application's root
// navigator.
//
// Check the trader's permissions before offering them.
#pragma once

#include <string_view>

#include "model/enums/MarketSide.h"
#include "model/rows/Row.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

struct TradingPages {
    static void openMarketOrder(std::string_view symbol, model::MarketSide side,
                                stage::ViewNavigator* navigator = nullptr);
    static void openEntryOrder(std::string_view symbol, model::MarketSide side,
                               stage::ViewNavigator* navigator = nullptr);
    static void openSimpleOCO(std::string_view symbol, stage::ViewNavigator* navigator = nullptr);
    static void openCloseTrade(const model::RowRef& position, stage::ViewNavigator* navigator = nullptr);
};

}  // namespace mobile
