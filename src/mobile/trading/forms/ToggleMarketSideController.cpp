/*
 * Translates between a two-button toggle and a market side, left being SELL and right BUY, and
 * passes the toggle's changes on from initialize until finalize.
 */
#include "mobile/trading/forms/ToggleMarketSideController.h"

#include "stage/Events.h"
#include "ui/controls/ToggleRadioGroup.h"

namespace mobile {

void ToggleMarketSideController::initialize() {
    BaseController::initialize();
    mChange = mToggle->subscribe(stage::change, [this](base::Event&) { dispatchChange(true); });
}

void ToggleMarketSideController::finalize() {
    // The callback holds this, so it ends before the base class finalizes.
    mChange.end();
    BaseController::finalize();
}

model::MarketSide ToggleMarketSideController::marketSide() const {
    return mToggle->isLeftSelected() ? model::MarketSide::SELL : model::MarketSide::BUY;
}

void ToggleMarketSideController::setMarketSide(model::MarketSide side) {
    mToggle->setLeftSelected(side == model::MarketSide::SELL);
}

}  // namespace mobile
