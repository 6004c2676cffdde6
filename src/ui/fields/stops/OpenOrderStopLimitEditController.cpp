/*
 * Feeds a stop or limit editor from the row of an open position or entry order. Selecting a row
 * caches its parameters, looks up its offer and puts a watcher on it; both a new selection and an
 * update of the watched row then end in a recalculation. The two variants add what differs: the
 * restrictions, the rate to measure from and the stop or limit the row already has. Those read the
 * row through selectedOrder(), which may be empty.
 */
#include "ui/fields/stops/OpenOrderStopLimitEditController.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/binding/RowChangeWatcher.h"
#include "model/enums/PegBaseType.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

using model::MarketSide;

OpenOrderStopLimitEditController::OpenOrderStopLimitEditController(model::CloseOrderType type,
                                                                   StopLimitControls controls,
                                                                   std::shared_ptr<IRowSelectionController> orders,
                                                                   model::FXDataModel& model)
    : AStopLimitEditController(type, std::move(controls), model), mOrders(std::move(orders)) {}

OpenOrderStopLimitEditController::~OpenOrderStopLimitEditController() = default;

void OpenOrderStopLimitEditController::initialize() {
    // The row is bound before the base starts, since selectedOffer() returns the mOffer that is
    // set here.
    bindOrder();
    AStopLimitEditController::initialize();
    mCurrentOrder = selectedOrder();
    mOrderChange = mOrders->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        bindOrder();
        applyOfferParams();
        // mCurrentOrder still holds the previous row during the recalculation, which both this
        // test and canResetEnabledCheck() need. It moves on only in the next step.
        recalc(!isSameRow(mCurrentOrder, selectedOrder()));
        mCurrentOrder = selectedOrder();
    });
}

void OpenOrderStopLimitEditController::finalize() {
    mWatcher.reset();
    mOrderChange.end();
    AStopLimitEditController::finalize();
}

void OpenOrderStopLimitEditController::bindOrder() {
    // Watcher and offer are cleared before the row is tested, so with nothing selected neither of
    // the previous row's remains. The side is cached even then, as a buy.
    cacheOrderParams();
    mWatcher.reset();
    mOffer.reset();
    const auto order = selectedOrder();
    if (!order) return;
    // Found once per selection; a later update of the order row does not look it up again. Without
    // an offers table mOffer stays empty.
    if (dataModel().offers()) mOffer = dataModel().offers()->findRow("offerId", order->getInt("offerId"));
    mWatcher = model::RowChangeWatcher::watchRow(order, [this] {
        cacheOrderParams();
        applyOfferParams();
        recalc(false);
    });
}

model::RowRef OpenOrderStopLimitEditController::selectedOrder() const { return mOrders->row(); }

MarketSide OpenOrderStopLimitEditController::marketSide() const {
    const auto order = selectedOrder();
    // No selected row counts as a buy.
    return !order || order->getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL;
}

bool OpenOrderStopLimitEditController::canResetEnabledCheck() const {
    return AStopLimitEditController::canResetEnabledCheck() && selectedOrder() != mCurrentOrder;
}

void OpenOrderStopLimitEditController::cacheOrderParams() { params().side = marketSide(); }

// ---- of a position

const model::IStopLimitRestrictions& TradeStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.positionPegged();
    return all.position();
}

double TradeStopLimitEditController::baseRate() const {
    const auto position = selectedOrder();
    if (!position) return 0;
    const double open = position->getNumber("open"), close = position->getNumber("close");
    // A stop is measured from the closing price. A limit starts from the better of opening and
    // closing price: a buy opened at 1.10 that would now close at 1.08 starts from 1.10, and from
    // 1.12 once it would close there. For a sell the lower one is better.
    if (isStop()) return close;
    return marketSide() == MarketSide::BUY ? std::max(open, close) : std::min(open, close);
}

double TradeStopLimitEditController::originalRate() const {
    const auto position = selectedOrder();
    return position ? position->getNumber(isStop() ? "stop" : "limit") : 0;
}

void TradeStopLimitEditController::cacheOrderParams() {
    // The base sets the side; the opening rate is added here and falls to 0 without a position.
    OpenOrderStopLimitEditController::cacheOrderParams();
    const auto position = selectedOrder();
    params().openRate = position ? position->getNumber("open") : 0;
}

// ---- of an entry order

const model::IStopLimitRestrictions& EntryStopLimitEditController::restrictions() const {
    const auto& all = dataModel().stopLimitRestrictions();
    if (isPegged()) return all.entryPegged();
    return all.entry();
}

double EntryStopLimitEditController::baseRate() const { return entryBaseRate(params().entryRate); }

void EntryStopLimitEditController::cacheOrderParams() {
    OpenOrderStopLimitEditController::cacheOrderParams();
    const auto order = selectedOrder();
    if (!order) return;
    params().entryRate = order->getNumber("rate");
    mIsOriginalPegged =
        order->getInt(isStop() ? "stopPegBaseType" : "limitPegBaseType") != model::PegBaseType::Undefined;
    // A pegged stop or limit keeps its offset here, any other its rate. The value of
    // originalRate() therefore means something only together with isOriginalPegged().
    if (mIsOriginalPegged)
        mOriginalRate = order->getNumber(isStop() ? "stopPegOffset" : "limitPegOffset");
    else
        mOriginalRate = order->getNumber(isStop() ? "stop" : "limit");
}

// Its rate trails the market, and its stop and limit follow.
bool EntryStopLimitEditController::isPipsOnly() const {
    const auto order = selectedOrder();
    return order && order->getString("type") == "STE";
}

}  // namespace ui
