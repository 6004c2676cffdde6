/*
 * Shows the trailing step of an existing stop or entry order and lets the trader change it. A new
 * row discards any edit and loads that row's step, while an update of the same row is only offered
 * to the field state. Validation, the change test and the resulting step all compare with what the
 * tables hold at that moment. The variants differ mainly in where the step is read: the position's
 * stop order, the entry order itself or the net stop editor. The position and entry order variants
 * listen to a row selector, the net one to its stop editor.
 */
#include "ui/fields/stops/OrderTrailingStopController.h"

#include <algorithm>
#include <utility>

#include "model/FXDataModel.h"
#include "model/binding/RowChangeWatcher.h"
#include "model/enums/PegBaseType.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/FieldState.h"
#include "ui/fields/StaticFlagController.h"
#include "ui/fields/selection/LinkedRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"
#include "ui/fields/stops/NetStopLimitEditController.h"

namespace ui {

using model::TrailingType;

// Finds the offer whose currency equals that of the selected position. The link is built here so
// that the private constructor can hand the same object to the base and keep it as well. The
// positions are copied, not moved, because the link argument still reads them and the order in
// which arguments are evaluated is not fixed.
OrderTrailingStopController::OrderTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                                         std::shared_ptr<IRowSelectionController> positions,
                                                         std::shared_ptr<IFXComboBox> typeCombo,
                                                         std::shared_ptr<IFXNumberEditBox> stepEdit,
                                                         const model::FXDataModel& model)
    : OrderTrailingStopController(std::move(enabled), positions, std::move(typeCombo), std::move(stepEdit), model,
                                  positions ? std::make_shared<LinkedRowSelectionController>(
                                                  positions, "currency", model.offers(), "currency")
                                            : nullptr) {}

// The base gets a copy of the link before the member takes it over; bases are constructed before
// members.
OrderTrailingStopController::OrderTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                                         std::shared_ptr<IRowSelectionController> positions,
                                                         std::shared_ptr<IFXComboBox> typeCombo,
                                                         std::shared_ptr<IFXNumberEditBox> stepEdit,
                                                         const model::FXDataModel& model, Link symbol)
    : TrailingStopController(std::move(enabled), std::move(typeCombo), std::move(stepEdit), model, symbol),
      mOrders(std::move(positions)),
      mSymbol(std::move(symbol)) {}

OrderTrailingStopController::~OrderTrailingStopController() = default;

void OrderTrailingStopController::initialize() {
    // The base reads the symbol's row while it initializes, so the link has to be running by then.
    if (mSymbol) mSymbol->initialize();
    TrailingStopController::initialize();
    if (mOrders)
        mOrderChange = mOrders->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { orderChanged(); });
    // Loads the first row by the same path as a later selection. The net variant has no selector
    // and so no row, which leads to startAnew().
    orderChanged();
}

void OrderTrailingStopController::orderChanged() {
    mWatcher.reset();
    // Takes in the new row and keeps the old one for the comparison below. The same row selected
    // again must not cost the trader an edit; a different row, or none, starts over.
    const auto before = std::exchange(mOrder, selectedOrder());
    if (mOrder) mWatcher = model::RowChangeWatcher::watchRow(mOrder, [this] { followServer(); });
    if (before && isSameRow(before, mOrder))
        followServer();
    else
        startAnew();
}

void OrderTrailingStopController::startAnew() {
    // Back to following the server first, so that an edit made for the previous row is not taken
    // for one of this row.
    state().follow();
    recalcValue();
}

void OrderTrailingStopController::finalize() {
    TrailingStopController::finalize();
    if (mSymbol) mSymbol->finalize();
    mOrderChange.end();
    mWatcher.reset();
}

FXValidationResult OrderTrailingStopController::validate() {
    // An untouched step is not checked. One that the server already has outside today's bounds,
    // say 5 with a minimum of 10, must not block the dialog for other changes.
    return isChanged() ? TrailingStopController::validate() : FXValidationResult{};
}

bool OrderTrailingStopController::isChanged() const {
    // An edit alone is not a change: going from 20 to 30 and back to 20 leaves nothing to send.
    // Negative steps of the server count as 0.
    return state().isEdited() && trailingStep() != std::max(0, getSelectedTrailingStep());
}

std::int32_t OrderTrailingStopController::trailingStep() const {
    // Until an edit the answer comes from the tables rather than from the box.
    return state().isEdited() ? TrailingStopController::trailingStep() : std::max(0, getSelectedTrailingStep());
}

model::RowRef OrderTrailingStopController::selectedOrder() const { return mOrders ? mOrders->row() : nullptr; }

std::int32_t OrderTrailingStopController::getTradeStopMove(const model::FXDataModel& model,
                                                           const model::Row& position) {
    // A position has no step of its own. It belongs to the stop order named in stopOrderId, and a
    // missing table or order gives 0.
    const auto stop =
        model.orders() ? model.orders()->findRow("orderId", position.getString("stopOrderId")) : nullptr;
    return stop ? stop->getInt("trailingMinMove") : 0;
}

std::int32_t OrderTrailingStopController::getSelectedTrailingStep() const {
    const auto position = selectedOrder();
    return position ? getTradeStopMove(dataModel(), *position) : 0;
}

void OrderTrailingStopController::recalcValue() {
    // Remembered so that followServer() can tell whether the server's step has moved since it was
    // shown.
    mShownStep = std::max(0, getSelectedTrailingStep());
    // A step of 0 gives none, 1 gives dynamic and 25 gives fixed.
    const auto type = mShownStep > 1    ? TrailingType::Fixed
                      : mShownStep == 1 ? TrailingType::Dynamic
                                        : TrailingType::None;
    // The list must come before the choice, since offerTypes() sets the combo back to none and
    // adds the present type even if its feature is off. The step comes last, because
    // setTrailingType() has just put a default into the box.
    offerTypes(type);
    setTrailingType(type);
    if (type == TrailingType::Fixed) stepEdit().setValue(mShownStep);  // also one that is out of bounds
}

void OrderTrailingStopController::followServer() {
    // Rows also change for other reasons, so an equal step is ignored. A new one goes through the
    // field state, which knows whether the trader has edited.
    if (mShownStep != std::max(0, getSelectedTrailingStep())) state().offer([this] { recalcValue(); });
}

// ---- of an entry order

EntryOrderTrailingStopController::EntryOrderTrailingStopController(std::shared_ptr<IRowSelectionController> orders,
                                                                   std::shared_ptr<IFXComboBox> typeCombo,
                                                                   std::shared_ptr<IFXNumberEditBox> stepEdit,
                                                                   const model::FXDataModel& model)
    : OrderTrailingStopController(std::make_shared<StaticFlagController>(true), std::move(orders),
                                  std::move(typeCombo), std::move(stepEdit), model) {}

std::int32_t EntryOrderTrailingStopController::getSelectedTrailingStep() const {
    const auto order = selectedOrder();
    return order ? order->getInt("trailingMinMove") : 0;
}

// What has a stop or limit at a fixed rate can't move away from it.
void EntryOrderTrailingStopController::recalcEnabled() {
    // The base decides first; what follows can only take the choice away, never give it.
    OrderTrailingStopController::recalcEnabled();
    const auto order = selectedOrder();
    const auto isFixed = [&](const char* rate, const char* pegBaseType) {
        return order->getNumber(rate) != 0 && order->getInt(pegBaseType) == model::PegBaseType::Undefined;
    };
    // The row is tested first because isFixed reads it unchecked. A stop at 1.05 without a peg
    // locks the type, whereas a pegged one, or a rate of 0, does not.
    if (order && (isFixed("stop", "stopPegBaseType") || isFixed("limit", "limitPegBaseType")))
        typeCombo().setEnabled(false);
}

// ---- of a net stop

NetTrailingStopController::NetTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                                     std::shared_ptr<NetStopLimitEditController> stop,
                                                     std::shared_ptr<IFXComboBox> typeCombo,
                                                     std::shared_ptr<IFXNumberEditBox> stepEdit,
                                                     const model::FXDataModel& model)
    : OrderTrailingStopController(std::move(enabled), nullptr, std::move(typeCombo), std::move(stepEdit), model),
      mStop(std::move(stop)) {}

void NetTrailingStopController::initialize() {
    // The base loads the first step before the subscription starts, and reads it from mStop
    // through the override of getSelectedTrailingStep().
    OrderTrailingStopController::initialize();
    mStopChange = mStop->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent& event) {
        if (event.isResetDefault)
            startAnew();  // another account or symbol
        else
            followServer();
    });
}

void NetTrailingStopController::finalize() {
    mStopChange.end();
    OrderTrailingStopController::finalize();
}

// With no positions there is no symbol link either, so the offer that sets the dynamic step has to
// come from the stop editor.
model::RowRef NetTrailingStopController::selectedOffer() const { return mStop->symbol(); }

std::int32_t NetTrailingStopController::getSelectedTrailingStep() const { return mStop->trailingStep(); }

}  // namespace ui
