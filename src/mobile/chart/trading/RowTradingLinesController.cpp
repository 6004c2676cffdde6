#include "mobile/chart/trading/RowTradingLinesController.h"

#include "chart/control/ChartControl.h"
#include "mobile/chart/trading/OrderLineEvent.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "model/commands/ContingencyType.h"
#include "model/enums/PegBaseType.h"
#include "ui/contracts/FXDialogEvent.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/BasicStopLimitDialogController.h"

namespace mobile {

void RowTradingLinesController::initialize() {
    watch(mRow->table());
    mLineMoved = control()->subscribe(OrderLineEvent::MOVED, this, &RowTradingLinesController::changeOrderLineRate);
    ChartTradingLinesController::initialize();
}

void RowTradingLinesController::finalize() {
    mLineMoved.end();
    mDialogClosed.end();
    ChartTradingLinesController::finalize();
}

// ---- a dropped line

void RowTradingLinesController::changeOrderLineRate(OrderLineEvent& event) {
    refreshLater();
    if (!mDialog.expired()) return;

    const bool isStop = event.lineStyle == LINE_STOP.id || event.lineStyle == LINE_NET_STOP.id;
    const auto dialog = createQuickDialog(isStop);
    if (!dialog) return;
    if (isStop)
        dialog->setDefaultStopRate(event.rate);
    else
        dialog->setDefaultLimitRate(event.rate);

    mDialog = dialog;
    mDroppedLineId = event.lineId;
    // Not "complete": a lost connection closes the dialog without it.
    mDialogClosed = dialog->dialog()->subscribe(ui::FXDialogEvent::FINALIZE, [this](base::Event&) {
        mDialog.reset();
        refreshLater();
    });
    TradingApplication::instance().viewFactory().showDialog(dialog);
}

bool RowTradingLinesController::isHeld(std::string_view lineId) const {
    return !mDialog.expired() && lineId == mDroppedLineId;
}

// ---- for the subclasses

bool RowTradingLinesController::isELS(const model::Row& order) {
    return order.getInt("contingencyType") == model::ContingencyType::ELS;
}

TradingLineStyle RowTradingLinesController::getELSOrderStyle(const model::Row& order) {
    return order.getBoolean("isStopOrder") ? LINE_STOP : LINE_LIMIT;
}

TradingLine RowTradingLinesController::orderLine(const model::Row& order, const TradingLineStyle& style) {
    return {"order " + order.getString("orderId"), style, order.getNumber("rate"), order.getDate("time")};
}

TradingLine RowTradingLinesController::closedPositionLine(std::string id, const model::Row& position) {
    return {.id = std::move(id),
            .style = LINE_CLOSE,
            .rate = position.getNumber("open"),
            .created = position.getDate("openTime"),
            .closing = TradingLine::Closing{position.getNumber("close"),
                                            position.getDate("closeTime").value_or(base::CivilTime{}),
                                            position.getBoolean("isBuy")}};
}

TradingLine RowTradingLinesController::movableLine(std::string id, const TradingLineStyle& style, double rate,
                                                   std::string_view orderIdField) const {
    const auto orderId = mRow->getString(orderIdField);
    const auto order = orderId.empty() ? nullptr : mOrders->findRow("orderId", orderId);
    return {std::move(id), style, rate, order ? order->getDate("time") : std::nullopt, true};
}

double RowTradingLinesController::getRateFromPegOffset(const model::Row& entry, double pips,
                                                       std::int32_t pegBaseType) const {
    const auto offer = mOffers->findRow("offerId", entry.getInt("offerId"));
    if (!offer) return 0;
    double rate = entry.getNumber("rate");
    if (pegBaseType == model::PegBaseType::Close) {
        const double spread = offer->getNumber("buy") - offer->getNumber("sell");
        rate += entry.getBoolean("isBuy") ? -spread : spread;
    }
    return rate + pips * offer->getNumber("pip");
}

}  // namespace mobile
