/*
 * Shows the rate of the selected order and follows its row until the trader edits the field. A
 * change of selection rebinds digits, pip and row watcher, and drops an edit that was made for
 * another order. An edited rate is validated first against the market, then against the fixed stop
 * and limit of each selected order, and the first violation is returned.
 */
#include "ui/fields/rates/OrderRateEditController.h"

#include <utility>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/binding/RowChangeWatcher.h"
#include "model/enums/PegBaseType.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "model/restrictions/StopLimitValidator.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/rates/EntryRateValidator.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

using config::CommonMessageResourceId;
using model::CloseOrderType;
using model::MarketSide;

namespace {
MarketSide sideOf(const model::Row& order) {
    return order.getBoolean("isBuy") ? MarketSide::BUY : MarketSide::SELL;
}
}  // namespace

OrderRateEditController::OrderRateEditController(std::shared_ptr<IRowSelectionController> orders,
                                                 std::shared_ptr<IFXNumberEditBox> edit,
                                                 const model::FXDataModel& model,
                                                 std::shared_ptr<RateFormatter> formatter)
    : RateEditController(std::move(edit), std::move(formatter)),
      mOrders(std::move(orders)),
      mModel(model),
      mValidator(std::make_unique<EntryRateValidator>(model)) {}

OrderRateEditController::~OrderRateEditController() = default;

void OrderRateEditController::initialize() {
    RateEditController::initialize();
    mChange = mOrders->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { orderChanged(); });
    orderChanged();
}

void OrderRateEditController::finalize() {
    mChange.end();
    mWatcher.reset();
    RateEditController::finalize();
}

// Null without an offers table: orderChanged then keeps the field's previous digits and step, and
// validate lets the rate pass.
std::shared_ptr<model::Row> OrderRateEditController::offerOf(const model::Row& order) const {
    return mModel.offers() ? mModel.offers()->findRow("currency", order.getString("currency")) : nullptr;
}

void OrderRateEditController::orderChanged() {
    mWatcher.reset();
    const auto order = mOrders->row();
    // mOrder keeps the last order while none is selected, so an edit survives if that same order
    // is selected again.
    if (!order) return;
    if (const auto offer = offerOf(*order)) bindToSymbol(*offer);
    // Reads mOrder, which must therefore be set before the first call; the exchange below does
    // that and also yields the previous order for the comparison.
    const auto follow = [this] { setDefault(mOrder->getNumber("rate")); };
    if (!isSameRow(std::exchange(mOrder, order), order)) resetDirty();
    follow();
    mWatcher = model::RowChangeWatcher::watchRow(order, follow);
}

// Without its offer there is nothing to check against; the server does.
FXValidationResult OrderRateEditController::validate() {
    if (!isDirty()) return {};
    const auto order = mOrders->row();
    const auto offer = order ? offerOf(*order) : nullptr;
    if (!offer) return {};
    // Side and offer belong to the one order that row() returns. The loop below uses the same
    // offer for the stops and limits of all selected orders, so these are taken to share a symbol.
    if (auto result = mValidator->validate(edit(), *offer, sideOf(*order)); result.isError) return result;
    for (const auto& each : mOrders->rows()) {
        for (const auto type : {CloseOrderType::Stop, CloseOrderType::Limit}) {
            if (auto result = validateAgainst(*each, *offer, type); result.isError) return result;
        }
    }
    return {};
}

// A pegged stop or limit moves with the order.
FXValidationResult OrderRateEditController::validateAgainst(const model::Row& order, const model::Row& offer,
                                                            CloseOrderType type) {
    const bool isStop = type == CloseOrderType::Stop;
    const double value = order.getNumber(isStop ? "stop" : "limit");
    const auto pegged = order.getInt(isStop ? "stopPegBaseType" : "limitPegBaseType");
    // Zero stands for no stop or limit.
    if (value == 0 || pegged != model::PegBaseType::Undefined) return {};
    model::StopLimitRestrictionParams params;
    params.offerId = order.getInt("offerId");
    params.bid = offer.getNumber("sell");
    params.ask = offer.getNumber("buy");
    params.orderType = type;
    params.side = sideOf(order);
    // The edited rate, not the order's present one, since the stop and limit must fit the order as
    // it will be.
    params.entryRate = rate();
    const auto bound =
        model::StopLimitValidator::validateRate(value, mModel.stopLimitRestrictions().entry(), params);
    if (!bound) return {};
    // The bound of the stop moves with the rate, so the rate has one at the same distance from the stop.
    const double nearest = value + rate() - bound->value;
    // A maximum for the stop becomes a minimum for the rate, and the reverse. With a stop of
    // 1.0990, a rate of 1.0995 and a stop bound of at most 1.0985, nearest is 1.0990 + 1.0995 -
    // 1.0985 = 1.1000, so the rate must be at least 1.1000.
    const model::MinMaxRestriction ofRate{nearest, bound->isValueIncluded, !bound->isMax};
    return {true, edit(), "", "",
            base::localizedText(isStop ? CommonMessageResourceId::MsgOrderRateViolatesStop
                                       : CommonMessageResourceId::MsgOrderRateViolatesLimit,
                                {std::string(ofRate.operatorText()),
                                 base::Convertor::toPriceString(ofRate.value, order.ratePrecision())})};
}

}  // namespace ui
