/*
 * Fills the row of an ECN order from two field maps and, if the message has a TradeAmount, treats
 * the row as a fill. Such a row then copies the missing columns from the order with the same id.
 */
#include "net/vorn2/processors/ECNOrderMessageProcessor.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "model/tables/Table.h"

namespace net::vorn2 {

void ECNOrderMessageProcessor::updateRow(model::Row& row, const TransportMessage& data) {
    TableMap::orders.write(data, row);
    TableMap::ecnOrders.write(data, row);
    if (!data.isFieldSet("TradeAmount")) return;

    // The sign holds the side: -5000 gives a lot of 5000 and S.
    const double amount = data.getInt("TradeAmount");
    row.set("lot", std::abs(amount));
    row.set("sellBuy", amount > 0 ? "B" : "S");
    row.set("filledAmount", row.get("lot"));
    completeFill(row);
}

void ECNOrderMessageProcessor::completeFill(model::Row& fill) {
    std::vector<model::RowRef> rows;
    fill.table().findRows("orderId", fill.get("orderId"), rows);
    // The fill has the same order id, so it must be skipped, or it would copy from itself.
    const auto order = std::ranges::find_if(rows, [&fill](const auto& row) { return row.get() != &fill; });
    if (order == rows.end()) return;

    fill.set("statusCode", "T");
    for (const auto* field : {"offerId", "time", "accountId", "accountName", "sellBuy", "side", "traderName",
                              "timeInForce", "netQuantityFlag", "expireDate", "valueDate"}) {
        fill.set(field, (*order)->get(field));
    }
}

}  // namespace net::vorn2
