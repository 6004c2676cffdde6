/*
 * Listens to the sides, rates and fields of two orders and, while the box is checked, carries a
 * change of one over to the other. rateChanged and sideChanged do this through follow, then call
 * remember to note the rates from which the next move is measured. mSyncing is set during such a
 * write, because the write dispatches a change that would otherwise be carried back. Entry numbers
 * tell a rate that the trader has set from one that the other order has moved.
 */
#include "ui/fields/rates/SyncRatesController.h"

#include <utility>

#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/contracts/NumberEditEvent.h"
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
        remember(order);
        mListening += order.side->subscribe(FXChangeEvent::CHANGE,
                                            [this, &order, &other](FXChangeEvent&) { sideChanged(order, other); });
        mListening += order.rate->subscribe(FXChangeEvent::CHANGE, [this, &order, &other](FXChangeEvent& event) {
            rateChanged(order, other, event.isResetDefault);
        });
        listenToField(order, other);
    }
}

void SyncRatesController::listenToField(Order& order, Order& other) {
    auto& field = order.rate->edit()->events();
    // Before the rate changes. The arrows don't cause this event.
    mListening += field.subscribe(stage::change,
                                  [this, &other](base::Event&) {
                                      if (isOwn(other)) mCheck->setChecked(false);
                                  },
                                  {.priority = 1});
    mListening += field.subscribe(NumberEditEvent::BEGIN, [this, &other](NumberEditEvent&) {
        mLinked.reset();
        if (!mCheck->checked()) return;
        mLinked = {other.rate->edit()->value(), other.cutOff};
        other.rate->state().begin();
    });
    mListening +=
        field.subscribe(NumberEditEvent::CANCEL, [this, &order, &other](NumberEditEvent&) { undo(order, other); });
    mListening += field.subscribe(NumberEditEvent::END, [&other](NumberEditEvent&) { other.rate->state().end(); });
}

void SyncRatesController::undo(Order& order, Order& other) {
    if (!mLinked) return;
    mSyncing = true;
    other.rate->setRateValue(mLinked->rate, true);
    mSyncing = false;
    other.rate->state().cancel();
    // Restored after setRateValue, whose change event makes rateChanged set it to zero.
    other.cutOff = mLinked->cutOff;
    remember(other);
    remember(order);
    // mLinked exists only if the box was checked when typing began; typing may have unchecked it
    // since.
    mCheck->setChecked(true);
}

void SyncRatesController::finalize() {
    mListening.clear();
    BaseController::finalize();
}

bool SyncRatesController::isOwn(const Order& order) {
    return order.rate->isDirty() && order.rate->state().entry() != order.movedEntry;
}

void SyncRatesController::markMoved(Order& order) {
    order.rate->setDirty(true);
    order.movedEntry = order.rate->state().entry();
}

bool SyncRatesController::isSameSide() const {
    return mOrders[0].side->marketSide() == mOrders[1].side->marketSide();
}

void SyncRatesController::remember(Order& order) const {
    order.lastRate = order.rate->rate();
    if (!isSameSide()) order.rateApart = order.lastRate;
}

bool SyncRatesController::follow(Order& target, const Order& source) {
    if (mSyncing || !mCheck->checked()) return false;
    const double rate = source.rate->rate();
    // On opposite sides the target moves the other way by the same distance: when the source rises
    // from 1.1050 to 1.1060, a target at 1.0950 goes to 1.0940.
    const double wanted = isSameSide() ? rate : target.rate->rate() + target.cutOff - (rate - source.lastRate);
    mSyncing = true;
    target.rate->setRateValue(wanted, true);
    mSyncing = false;
    // A target at 0.0005 that should fall by 0.0010 stops at the minimum of 0 and keeps a cutOff
    // of -0.0005. When the source moves back by 0.0010, the target returns to 0.0005, not to
    // 0.0010.
    target.cutOff = wanted - target.rate->rate();
    return true;
}

void SyncRatesController::sideChanged(Order& order, const Order& other) {
    if (!isSameSide()) {
        // The remembered rate goes to the order that has just changed its side, or, if the trader
        // has set that one's rate, to the order that left the side. giveBack still skips an order
        // with a rate of its own.
        if (const auto left = std::exchange(mLeft, std::nullopt))
            giveBack(*left, isOwn(order) ? left->from : order);
    } else if (!isOwn(order)) {
        // rateApart and not the present rate: the field may already have taken a default for the
        // new side, while remember leaves rateApart alone once the sides are equal.
        const Left left{order, order.rateApart, order.rate->state().entry(), order.movedEntry};
        if (follow(order, other)) {
            mLeft.emplace(left);
            // The order takes on the other's state: it stays put beside an edited rate, and
            // follows the market again beside one that does so.
            other.rate->isDirty() ? markMoved(order) : order.rate->resetDirty();
        }
    }
    remember(order);
}

void SyncRatesController::giveBack(const Left& left, Order& order) {
    if (isOwn(order)) return;
    mSyncing = true;
    order.rate->setRateValue(left.rate, true);
    order.rate->state().restore(left.entry);
    order.movedEntry = left.movedEntry;
    mSyncing = false;
    order.cutOff = 0;
    remember(order);
}

// Rates that only follow the market don't move each other.
void SyncRatesController::rateChanged(Order& order, Order& other, bool isResetDefault) {
    order.cutOff = 0;
    if (isResetDefault && follow(other, order)) {
        if (!other.rate->isDirty()) markMoved(other);
        remember(other);
    }
    // Comes last, because follow measures the move from the old lastRate.
    remember(order);
}

}  // namespace ui
