// Writes a closed position. A server may insert one for each partial close of a ticket, all with the same id.
#pragma once

#include "net/vorn2/processors/TableMessageProcessor.h"

namespace net::vorn2 {

class ClosedTradeMessageProcessor final : public TableMessageProcessor {
public:
    explicit ClosedTradeMessageProcessor(model::FXDataModel& model)
        : TableMessageProcessor(TableMap::closedTrades, model) {}

private:
    void processRepeatedInsert(const TransportMessage& data) override;
};

}  // namespace net::vorn2
