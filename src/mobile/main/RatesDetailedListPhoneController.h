// The list of instruments on the phone: a tap on a price opens the market order for it.
//
// Where the trader may not trade the instrument, or with trade taps off, the tap selects the row instead: the list
// raises "change", as for a tap beside the prices.
#pragma once

#include "mobile/tables/rates/RatesDetailedListController.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class RatesDetailedListPhoneController : public RatesDetailedListController {
public:
    // Without a navigator, the order page opens in the application's root navigator.
    RatesDetailedListPhoneController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list,
                                     ViewConfig& viewConfig, std::shared_ptr<ui::DialogEnvironment> environment,
                                     stage::ViewNavigator* navigator = nullptr, bool tradeTaps = true);

protected:
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    void onQuickBuy(QuickSymbolEvent& event) override;
    void onQuickSell(QuickSymbolEvent& event) override;

private:
    void trade(const base::ItemRef& offer, bool buy);

    stage::ViewNavigator* const mNavigator;
    const bool mTradeTaps;
};

}  // namespace mobile
