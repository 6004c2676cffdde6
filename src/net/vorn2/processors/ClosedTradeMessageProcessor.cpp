/*
 * Tells the partial closes of one ticket apart by lot and close time, since they share an id. The
 * row key joins all three values and is empty if one is missing.
 */
#include "net/vorn2/processors/ClosedTradeMessageProcessor.h"

#include "model/tables/Table.h"
#include "net/session/remote/PartialClose.h"

namespace net::vorn2 {

model::FXDataModel::RowTest ClosedTradeMessageProcessor::makeRowTest(const TransportMessage& data) const {
    return isPartialClose(data.getInt("Lot"), data.getString("CloseTime"));
}

std::string ClosedTradeMessageProcessor::makeRowKey(const TransportMessage& data) const {
    const auto ticket = TableMessageProcessor::makeRowKey(data), lot = data.getString("Lot"),
               time = data.getString("CloseTime");
    return ticket.empty() || lot.empty() || time.empty() ? std::string() : ticket + " " + lot + " " + time;
}

// It is another partial close, or a message that is repeated after a relogin.
void ClosedTradeMessageProcessor::processKnownRow(const TransportMessage& data) {
    const auto isSameClose = makeRowTest(data);
    const auto close = table().findBestRow("tradeId", data.getString("TradeID"), isSameClose);
    // The best row may still be another close, so it is tested again. Only a true repeat is
    // dropped; otherwise a row is added.
    if (!close || !isSameClose(*close)) processRowInsert(data);
}

}  // namespace net::vorn2
