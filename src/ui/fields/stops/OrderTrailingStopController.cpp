#include "ui/fields/stops/OrderTrailingStopController.h"

#include <algorithm>

#include "model/FXDataModel.h"
#include "model/enums/PegBaseType.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/StaticFlagController.h"
#include "ui/fields/selection/LinkedRowSelectionController.h"
#include "ui/fields/stops/NetStopLimitEditController.h"

namespace ui {

using model::TrailingType;

OrderTrailingStopController::OrderTrailingStopController(std::shared_ptr<IFlagController> enabled,
                                                         std::shared_ptr<IRowSelectionController> positions,
                                                         std::shared_ptr<IFXComboBox> typeCombo,
                                                         std::shared_ptr<IFXNumberEditBox> stepEdit,
                                                         const model::FXDataModel& model)
    : OrderTrailingStopController(std::move(enabled), positions, std::move(typeCombo), std::move(stepEdit), model,
                                  positions ? std::make_shared<LinkedRowSelectionController>(
                                                  positions, "currency", model.offers(), "currency")
                                            : nullptr) {}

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
    if (mSymbol) mSymbol->initialize();
    TrailingStopController::initialize();
    if (mOrders)
        mOrderChange = mOrders->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { recalcValue(); });
    recalcValue();
}

void OrderTrailingStopController::finalize() {
    TrailingStopController::finalize();
    if (mSymbol) mSymbol->finalize();
    mOrderChange.end();
}

FXValidationResult OrderTrailingStopController::validate() {
    return isChanged() ? TrailingStopController::validate() : FXValidationResult{};
}

model::RowRef OrderTrailingStopController::selectedOrder() const { return mOrders ? mOrders->row() : nullptr; }

std::int32_t OrderTrailingStopController::getTradeStopMove(const model::FXDataModel& model,
                                                           const model::Row& position) {
    const auto stop =
        model.orders() ? model.orders()->findRow("orderId", position.getString("stopOrderId")) : nullptr;
    return stop ? stop->getInt("trailingMinMove") : 0;
}

std::int32_t OrderTrailingStopController::getSelectedTrailingStep() const {
    const auto position = selectedOrder();
    return position ? getTradeStopMove(dataModel(), *position) : 0;
}

void OrderTrailingStopController::recalcValue() {
    mOriginalStep = std::max(0, getSelectedTrailingStep());
    const auto type = mOriginalStep > 1    ? TrailingType::Fixed
                      : mOriginalStep == 1 ? TrailingType::Dynamic
                                           : TrailingType::None;
    offerTypes(type);
    setTrailingType(type);
    if (type == TrailingType::Fixed) stepEdit().setValue(mOriginalStep);  // also one that is out of bounds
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
    OrderTrailingStopController::recalcEnabled();
    const auto order = selectedOrder();
    const auto isFixed = [&](const char* rate, const char* pegBaseType) {
        return order->getNumber(rate) != 0 && order->getInt(pegBaseType) == model::PegBaseType::Undefined;
    };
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
    OrderTrailingStopController::initialize();
    mOrderId = mStop->originalOrderId();
    mStopChange = mStop->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        if (mStop->originalOrderId() == mOrderId) return;
        mOrderId = mStop->originalOrderId();
        recalcValue();
    });
}

void NetTrailingStopController::finalize() {
    mStopChange.end();
    OrderTrailingStopController::finalize();
}

model::RowRef NetTrailingStopController::selectedOffer() const { return mStop->symbol(); }

std::int32_t NetTrailingStopController::getSelectedTrailingStep() const { return mStop->trailingStep(); }

}  // namespace ui
