#include "mobile/trading/forms/MarketRateController.h"

#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace mobile {

void MarketRateController::initialize() {
    BaseController::initialize();
    const auto changed = [this](ui::FXChangeEvent&) { dispatchChange(true); };
    mSymbolChange = mSymbols->subscribe(ui::FXChangeEvent::CHANGE, changed);
    mSideChange = mSide->subscribe(ui::FXChangeEvent::CHANGE, changed);
}

void MarketRateController::finalize() {
    BaseController::finalize();
    mSymbolChange.end();
    mSideChange.end();
}

double MarketRateController::rate() const {
    const auto offer = mSymbols->row();
    if (!offer) return 0;
    return offer->getNumber(mSide->marketSide() == model::MarketSide::BUY ? "buy" : "sell");
}

}  // namespace mobile
