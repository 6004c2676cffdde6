#include "net/vorn2/processors/ClosedTradeMessageProcessor.h"

#include <algorithm>
#include <vector>

#include "base/Convertor.h"
#include "model/tables/Table.h"

namespace net::vorn2 {

// The amount and the time distinguish another partial close from a message that is repeated after a relogin.
void ClosedTradeMessageProcessor::processKnownRow(const TransportMessage& data) {
    const auto closeTime = base::Convertor::readDateTime(data.getString("CloseTime"));
    const auto isSameClose = [&](const model::RowRef& row) {
        return row->getInt("lot") == data.getInt("Lot") && (!closeTime || row->getDate("closeTime") == closeTime);
    };
    std::vector<model::RowRef> closes;
    table().findRows("tradeId", data.getString("TradeID"), closes);
    if (std::ranges::none_of(closes, isSameClose)) processRowInsert(data);
}

}  // namespace net::vorn2
