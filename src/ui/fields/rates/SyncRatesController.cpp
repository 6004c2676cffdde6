#include "ui/fields/rates/SyncRatesController.h"

#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/rates/RateEditController.h"

namespace ui {

SyncRatesController::SyncRatesController(Side side1, Side side2, Rate rate1, Rate rate2,
                                         std::shared_ptr<IFXCheckBox> check)
    : mOrders{Order{std::move(side1), std::move(rate1)}, Order{std::move(side2), std::move(rate2)}},
      mCheck(std::move(check)) {}

void SyncRatesController::initialize() {
    BaseController::initialize();
    for (auto& order : mOrders) {
        auto& other = &order == &mOrders[0] ? mOrders[1] : mOrders[0];
        order.lastRate = order.rate->rate();
        mListening += order.side->subscribe(FXChangeEvent::CHANGE,
                                            [this, &order, &other](FXChangeEvent&) { sideChanged(order, other); });
        mListening += order.rate->subscribe(FXChangeEvent::CHANGE, [this, &order, &other](FXChangeEvent& event) {
            rateChanged(order, other, event.isResetDefault);
        });
    }
}

void SyncRatesController::finalize() {
    mListening.clear();
    BaseController::finalize();
}

bool SyncRatesController::follow(Order& target, const Order& source) {
    if (mSyncing || !mCheck->checked()) return false;
    const double rate = source.rate->rate();
    const bool isSameSide = target.side->marketSide() == source.side->marketSide();
    const double wanted = isSameSide ? rate : target.rate->rate() + target.cutOff - (rate - source.lastRate);
    mSyncing = true;
    target.rate->setRateValue(wanted, true);
    mSyncing = false;
    target.cutOff = wanted - target.rate->rate();
    return true;
}

void SyncRatesController::sideChanged(Order& order, const Order& other) {
    follow(order, other);
    order.lastRate = order.rate->rate();
}

// Rates that only follow the market don't move each other.
void SyncRatesController::rateChanged(Order& order, Order& other, bool isResetDefault) {
    order.cutOff = 0;
    if (isResetDefault && follow(other, order)) {
        other.rate->setDirty(true);
        other.lastRate = other.rate->rate();
    }
    order.lastRate = order.rate->rate();
}

}  // namespace ui
