#include "mobile/main/RatesDetailedListPhoneController.h"

#include "mobile/screens/PageGuard.h"
#include "mobile/shell/Analytics.h"
#include "mobile/tables/rates/QuickSymbolEvent.h"
#include "mobile/tables/rates/RateListItemLayout.h"
#include "mobile/trading/TradingPages.h"

namespace mobile {

RatesDetailedListPhoneController::RatesDetailedListPhoneController(
    model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list, ViewConfig& viewConfig,
    std::shared_ptr<ui::DialogEnvironment> environment, stage::ViewNavigator* navigator, bool tradeTaps)
    : RatesDetailedListController(dataModel, table, list, viewConfig, std::move(environment)),
      mNavigator(navigator),
      mTradeTaps(tradeTaps) {}

std::shared_ptr<ui::IListItemLayout> RatesDetailedListPhoneController::createItemLayout() const {
    return std::make_shared<ExtendedRateListItemLayout>("instrumentLayout");
}

void RatesDetailedListPhoneController::onQuickBuy(QuickSymbolEvent& event) { trade(event.item, true); }
void RatesDetailedListPhoneController::onQuickSell(QuickSymbolEvent& event) { trade(event.item, false); }

void RatesDetailedListPhoneController::trade(const base::ItemRef& offer, bool buy) {
    if (!mTradeTaps || !mayOpenPosition(offer)) return selectItem(offer);
    if (!PageGuard::isFirstInFrame()) return;
    TradingPages::openMarketOrder(offer->get("currency").toText(),
                                  buy ? model::MarketSide::BUY : model::MarketSide::SELL, mNavigator);
    Analytics::instance().logEvent(TrackedEvent::SelectSymbolQuickBuySell,
                                   {{TrackedParameter::Side, buy ? "buy" : "sell"}});
}

}  // namespace mobile
