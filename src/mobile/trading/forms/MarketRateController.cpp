/*
 * Looks the rate up in the selected offer whenever it is asked and keeps no copy. Changes of
 * symbol or side are passed on as its own change event between initialize and finalize; a new
 * price in the same row is not announced, so who shows the price must watch the row.
 */
#include "mobile/trading/forms/MarketRateController.h"

#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace mobile {

namespace {

std::string_view fieldOf(const ui::IMarketSideController& side) {
    return side.marketSide() == model::MarketSide::BUY ? "buy" : "sell";
}

}  // namespace

std::function<std::vector<std::string_view>()> rateFieldOf(std::shared_ptr<ui::IMarketSideController> side) {
    // The function shares ownership of the side controller and reads it at each call, so it
    // follows later changes of side.
    return [side = std::move(side)] { return std::vector{fieldOf(*side)}; };
}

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
    return offer ? offer->getNumber(fieldOf(*mSide)) : 0;
}

}  // namespace mobile
