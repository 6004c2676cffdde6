/*
 * Lists the lines of one position from its row and adds the active ELS orders of the same symbol
 * from the order table. The base class draws them and calls for the list again when needed.
 */
#include "mobile/chart/trading/OpenPositionLinesController.h"

#include "mobile/screens/IViewFactory.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"

namespace mobile {

void OpenPositionLinesController::initialize() {
    // The ELS lines come from this table, so its changes must be followed too.
    watch(*mOrders);
    RowTradingLinesController::initialize();
}

OpenPositionLinesController::Lines OpenPositionLinesController::wantedLines() const {
    const auto id = mRow->getString("tradeId");
    // The suffixes separate three lines that share a trade id; of equal ids, one would be drawn.
    Lines lines{{id, LINE_OPEN, mRow->getNumber("open"), mRow->getDate("time")},
                stopLimitLine(id + ".stop", LINE_STOP, mRow->getNumber("stop"), "stopOrderId"),
                stopLimitLine(id + ".limit", LINE_LIMIT, mRow->getNumber("limit"), "limitOrderId")};
    for (const auto& order : mOrders->rows().all()) {
        if (isOfSymbol(*order) && isELS(*order) && !order->getBoolean("isInactive") &&
            !order->getBoolean("isClosingOrder"))
            lines.push_back(orderLine(*order, getELSOrderStyle(*order)));
    }
    return lines;
}

OpenPositionLinesController::QuickDialog OpenPositionLinesController::createQuickDialog(bool isStop) const {
    const auto dialog = isStop ? mScreens.quickTradeStop() : mScreens.quickTradeLimit();
    dialog->addSelectedRow(mRow);
    return dialog;
}

}  // namespace mobile
