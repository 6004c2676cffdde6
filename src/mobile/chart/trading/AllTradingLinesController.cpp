/*
 * Builds the list of lines for the shown symbol by walking four tables and turning each suitable
 * row into one or two lines. The base class compares that list with the chart, so leaving a line
 * out here removes it there. Line ids must therefore stay the same between calls and differ
 * between tables.
 */
#include "mobile/chart/trading/AllTradingLinesController.h"

#include "model/enums/PegBaseType.h"
#include "model/order/Order.h"
#include "model/rows/IRowsFilter.h"

namespace mobile {

void AllTradingLinesController::initialize() {
    for (const auto& table : {mOrders, mOpenPositions, mClosedPositions, mSummary}) watch(*table);
    RowTradingLinesController::initialize();
}

// A row that the table's filter hides later on keeps its line until it is removed.
AllTradingLinesController::Lines AllTradingLinesController::wantedLines() const {
    Lines lines;
    for (const auto& table : {mOrders, mOpenPositions, mClosedPositions, mSummary}) {
        const auto filter = table->createDefaultFilter();
        for (const auto& row : table->rows().all()) {
            if (!isOfSymbol(*row)) continue;
            // A table without a default filter lets its rows through.
            const bool passes = !filter || filter->isRowVisible(*row) || isAlwaysShown(*row);
            for (auto& line : linesOf(*row))
                if (passes || hasLine(line.id)) lines.push_back(std::move(line));
        }
    }
    return lines;
}

// The list of orders hides these, because it shows them with their position or entry order.
bool AllTradingLinesController::isAlwaysShown(const model::Row& row) {
    return row.table().type() == model::TableType::Orders &&
           (row.getBoolean("isStopLimitOrder") || row.getBoolean("isNetStopOrder") ||
            row.getBoolean("isNetLimitOrder") || isELS(row));
}

AllTradingLinesController::Lines AllTradingLinesController::linesOf(const model::Row& row) const {
    switch (row.table().type()) {
        case model::TableType::Orders:
            return {lineOfOrder(row)};
        case model::TableType::OpenPositions:
            return {{row.getString("tradeId"), LINE_OPEN, row.getNumber("open"), row.getDate("time")}};
        case model::TableType::ClosedPositions:
            // The suffix keeps the line apart from that of an open position with the same trade
            // id. If trade 42 were in both tables, "42" and "42_close" would both be drawn; with
            // equal ids the second would be dropped.
            return {closedPositionLine(row.getString("tradeId") + "_close", row)};
        default:
            // An average of 0 means no line, since the base class skips a rate of 0.
            return {{"net_long", LINE_NET_LONG, row.getNumber("avgBuy")},
                    {"net_short", LINE_NET_SHORT, row.getNumber("avgSell")}};
    }
}

TradingLine AllTradingLinesController::lineOfOrder(const model::Row& order) const {
    // The entry style remains unless a case below replaces it; the ELS test comes first and so
    // wins over the net quantity.
    auto line = orderLine(order, LINE_ENTRY);
    if (isELS(order))
        line.style = getELSOrderStyle(order);
    else if (order.getBoolean("isNetQuantity"))
        line.style = order.getBoolean("isStopOrder") ? LINE_NET_STOP : LINE_NET_LIMIT;

    // A pegged order with an opening order gets its rate from that order and the offset. Without
    // an opening order it keeps the rate from orderLine.
    const auto pegType = order.getInt("pegBaseType");
    const auto entry = static_cast<const model::Order&>(order).openingOrder();
    if (pegType != model::PegBaseType::Undefined && entry)
        line.rate = getRateFromPegOffset(*entry, order.getNumber("pegOffset"), pegType);
    return line;
}

}  // namespace mobile
