/*
 * Supplies the lines for one summary row, all read from that row except the creation times, which
 * stopLimitLine() looks up. A field that is 0 yields a line with rate 0, which counts as absent.
 */
#include "mobile/chart/trading/SummaryLinesController.h"

#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/stops/NetStopLimitDialogController.h"

namespace mobile {

SummaryLinesController::Lines SummaryLinesController::wantedLines() const {
    const auto symbol = mRow->getString("currency");
    return {{"buy", LINE_NET_LONG, mRow->getNumber("avgBuy")},
            {"sell", LINE_NET_SHORT, mRow->getNumber("avgSell")},
            stopLimitLine(symbol + ".netStop", LINE_NET_STOP, mRow->getNumber("netStop"), "netStopOrderId"),
            stopLimitLine(symbol + ".netLimit", LINE_NET_LIMIT, mRow->getNumber("netLimit"), "netLimitOrderId")};
}

SummaryLinesController::QuickDialog SummaryLinesController::createQuickDialog(bool isStop) const {
    const auto dialog = isStop ? mScreens.quickNetStop() : mScreens.quickNetLimit();
    // This dialog is told an account and a symbol instead of a row; the caller adds the dropped
    // rate afterwards.
    dialog->setDefaultAccountId(viewConfig().selectedAccountId());
    dialog->setDefaultSymbol(mRow->getString("currency"));
    return dialog;
}

}  // namespace mobile
