/*
 * Collects the lines for the chart of one order from three tables: the order's own, the one that
 * resolves pegged rates, and the summary. Only the stop and the limit of the shown order can be
 * dragged here, because orderLine() and the average lines leave `movable` at false. A drop on one
 * of them leads through the base class to createQuickDialog().
 */
#include "mobile/chart/trading/OrderLinesController.h"

#include "mobile/screens/IViewFactory.h"
#include "mobile/trading/stops/EntryStopLimitDialogController.h"
#include "model/enums/PegBaseType.h"

namespace mobile {

void OrderLinesController::initialize() {
    // The average rates come from the summary table, which the base class's initialize() does not
    // watch for this purpose.
    watch(*mSummary);
    RowTradingLinesController::initialize();
}

OrderLinesController::Lines OrderLinesController::wantedLines() const {
    const auto lineOf = [](const model::Row& order) {
        return orderLine(order, isELS(order) ? getELSOrderStyle(order) : LINE_ENTRY);
    };
    const auto id = mRow->getString("orderId");
    Lines lines{
        lineOf(*mRow),
        stopLimitLine(id + ".stop", LINE_STOP, attachedRate("stop", "stopPegBaseType"), "stopOrderId"),
        stopLimitLine(id + ".limit", LINE_LIMIT, attachedRate("limit", "limitPegBaseType"), "limitOrderId")};

    // A member of another symbol has no place on this price scale.
    for (const auto& order : mRow->table().rows().all())
        if (isGroupMember(*order) && isOfSymbol(*order)) lines.push_back(lineOf(*order));

    // Without a summary row for the symbol, the two average lines are simply left out.
    if (const auto summary = isELS(*mRow) ? mSummary->findRow("offerId", mRow->getInt("offerId")) : nullptr) {
        lines.push_back({"netBuy", LINE_OPEN, summary->getNumber("avgBuy")});
        lines.push_back({"netSell", LINE_OPEN, summary->getNumber("avgSell")});
    }
    return lines;
}

bool OrderLinesController::isGroupMember(const model::Row& order) const {
    const auto group = mRow->getInt("ocoBulkId");
    // Group 0 means that the order has no group; without that test, all ungrouped orders would
    // count as members. The shown order is excluded because it already has its line.
    return group != 0 && &order != mRow.get() && order.getInt("ocoBulkId") == group;
}

// The field of a pegged stop or limit holds pips.
double OrderLinesController::attachedRate(std::string_view rateField, std::string_view pegTypeField) const {
    const double value = mRow->getNumber(rateField);
    const auto pegType = mRow->getInt(pegTypeField);
    // An unset value must stay 0, which means no line. If it went through the peg calculation, 0
    // pips would yield a rate near the entry and a line would appear there.
    return value == 0 || pegType == model::PegBaseType::Undefined ? value
                                                                  : getRateFromPegOffset(*mRow, value, pegType);
}

OrderLinesController::QuickDialog OrderLinesController::createQuickDialog(bool isStop) const {
    const auto dialog = isStop ? mScreens.quickEntryStop() : mScreens.quickEntryLimit();
    dialog->addSelectedRow(mRow);
    return dialog;
}

}  // namespace mobile
