#include "mobile/main/split/RatesDetailedListTabletController.h"

#include "mobile/tables/rates/QuickSymbolEvent.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "mobile/trading/quick/QuickSellBuyController.h"
#include "stage/Stage.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/FlipItemTransition.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void RatesDetailedListTabletController::onQuickBuy(QuickSymbolEvent& event) { trade(event.item, true); }
void RatesDetailedListTabletController::onQuickSell(QuickSymbolEvent& event) { trade(event.item, false); }

void RatesDetailedListTabletController::trade(const base::ItemRef& offer, bool buy) {
    const bool typing = listControl().stage()->keyboardHeight() > 0;
    if (typing || !environment()->session() || !mayOpenPosition(offer)) return selectItem(offer);
    auto editor = std::make_shared<QuickSellBuyController>(std::dynamic_pointer_cast<model::Row>(offer), buy,
                                                           viewConfig(), environment());
    using Flip = ui::FlipItemTransition;
    listControl().startEdit(offer, stage::factory<QuickSellBuyControl>(), std::move(editor),
                            std::make_shared<Flip>(Flip::Direction::up),
                            std::make_shared<Flip>(Flip::Direction::down));
}

}  // namespace mobile
