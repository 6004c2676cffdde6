// The list of instruments on the tablet: a tap on a price turns its row into an editor for a market order.
//
// Where the trader may not trade the instrument, the tap selects the row instead.
#pragma once

#include "mobile/tables/rates/RatesDetailedListController.h"

namespace mobile {

class RatesDetailedListTabletController final : public RatesDetailedListController {
public:
    using RatesDetailedListController::RatesDetailedListController;

protected:
    void onQuickBuy(QuickSymbolEvent& event) override;
    void onQuickSell(QuickSymbolEvent& event) override;

private:
    void trade(const base::ItemRef& offer, bool buy);
};

}  // namespace mobile
