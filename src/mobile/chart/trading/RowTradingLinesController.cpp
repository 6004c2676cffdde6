/*
 * Turns the drop of a stop or limit line into a change through a dialog. changeOrderLineRate()
 * finds the line again by its id, opens the dialog at the dropped rate and remembers the rate the
 * tables had. From then on isHeld() answers from the weak dialog pointer and that remembered rate,
 * until onDialogClosed() or the timer clears it. The remaining methods build lines and rates from
 * table rows for the subclasses.
 */
#include "mobile/chart/trading/RowTradingLinesController.h"

#include <algorithm>
#include <chrono>

#include "base/Loop.h"
#include "chart/control/ChartControl.h"
#include "mobile/chart/trading/OrderLineEvent.h"
#include "mobile/screens/IViewFactory.h"
#include "model/FXDataModel.h"
#include "model/commands/ContingencyType.h"
#include "model/enums/PegBaseType.h"
#include "ui/contracts/FXDialogEvent.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/BasicStopLimitDialogController.h"

namespace mobile {

namespace {

constexpr std::chrono::seconds longestTableDelay{10};  // after a change was accepted

// The style id alone decides between stop and limit, both for the dialog that opens and for the
// question put to mCanChange.
bool isStopStyle(std::string_view id) { return id == LINE_STOP.id || id == LINE_NET_STOP.id; }

}  // namespace

void RowTradingLinesController::initialize() {
    watch(mRow->table());
    mLineMoved = control()->subscribe(OrderLineEvent::MOVED, this, &RowTradingLinesController::changeOrderLineRate);
    ChartTradingLinesController::initialize();
}

void RowTradingLinesController::finalize() {
    // These three can call back into this object, so they end before the base class shuts down.
    mLineMoved.end();
    mDialogClosed.end();
    mLongestWait.end();
    ChartTradingLinesController::finalize();
}

// ---- a dropped line

void RowTradingLinesController::changeOrderLineRate(OrderLineEvent& event) {
    // Requested before the checks, so that a drop which is turned down by one of the returns below
    // still gets its line put back.
    refreshLater();
    if (!mDialog.expired()) return;
    // The lines are built anew, since the order may have gone or the permission may have changed
    // during the drag.
    const auto lines = wantedLines();
    const auto line = std::ranges::find(lines, event.lineId, &TradingLine::id);
    if (line == lines.end() || !line->movable) return;

    const bool isStop = isStopStyle(event.lineStyle);
    const auto dialog = createQuickDialog(isStop);
    if (!dialog) return;
    if (isStop)
        dialog->setDefaultStopRate(event.rate);
    else
        dialog->setDefaultLimitRate(event.rate);

    mDialog = dialog;
    // The timer of an earlier accepted change would otherwise clear mDropped in the middle of this
    // new one.
    mLongestWait.end();
    mDropped = {event.lineId, line->rate};
    // Not "complete": a lost connection closes the dialog without it.
    mDialogClosed =
        dialog->dialog()->subscribe(ui::FXDialogEvent::FINALIZE, [this](base::Event&) { onDialogClosed(); });
    mScreens.showDialog(dialog);
}

void RowTradingLinesController::onDialogClosed() {
    const auto dialog = mDialog.lock();
    mDialog.reset();
    const auto release = [this] {
        mDropped.reset();
        refreshLater();
    };
    // Any result but OK gives the line up at once. After OK, mDropped stays set and the timer
    // limits the wait, in case the tables never show a different rate.
    if (!dialog || dialog->result() != ui::FXDialogResult::OK) return release();
    refreshLater();
    mLongestWait = mRow->table().dataModel().loop().after(longestTableDelay, release);
}

bool RowTradingLinesController::isHeld(const TradingLine& line) const {
    // Say a stop at 1.1000 is dropped at 1.0950. It is held while the dialog is open, and after OK
    // for as long as the tables still say 1.1000. When they say 1.0950, the test fails and the
    // tables decide again.
    return mDropped && line.id == mDropped->lineId && (!mDialog.expired() || line.rate == mDropped->rateBefore);
}

// ---- for the subclasses

std::vector<double> RowTradingLinesController::levelsOf(std::initializer_list<std::string_view> rateFields) const {
    std::vector<double> levels;
    for (const auto field : rateFields) levels.push_back(mRow->getNumber(field));
    // Written as a negated comparison so that NaN is removed along with zero and negative values.
    std::erase_if(levels, [](double level) { return !(level > 0); });
    return levels;
}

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

TradingLine RowTradingLinesController::stopLimitLine(std::string id, const TradingLineStyle& style, double rate,
                                                     std::string_view orderIdField) const {
    // The creation time is that of the attached order. With no order id, or with an order that is
    // not in the table, the line has no creation time but is still returned.
    const auto orderId = mRow->getString(orderIdField);
    const auto order = orderId.empty() ? nullptr : mOrders->findRow("orderId", orderId);
    return {std::move(id), style, rate, order ? order->getDate("time") : std::nullopt,
            mCanChange(isStopStyle(style.id))};
}

double RowTradingLinesController::getRateFromPegOffset(const model::Row& entry, double pips,
                                                       std::int32_t pegBaseType) const {
    const auto offer = mOffers->findRow("offerId", entry.getInt("offerId"));
    if (!offer) return 0;
    double rate = entry.getNumber("rate");
    // With this peg type the offset counts from the entry rate shifted by the spread, down for a
    // buy and up for a sell. For a buy at 1.2000 with a spread of 0.0002, a pip of 0.0001 and -20
    // pips, the result is 1.1998 - 0.0020 = 1.1978.
    if (pegBaseType == model::PegBaseType::Close) {
        const double spread = offer->getNumber("buy") - offer->getNumber("sell");
        rate += entry.getBoolean("isBuy") ? -spread : spread;
    }
    return rate + pips * offer->getNumber("pip");
}

}  // namespace mobile
