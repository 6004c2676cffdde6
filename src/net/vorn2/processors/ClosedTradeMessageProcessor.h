// Writes a closed position. There is one for each partial close of a ticket, all with the same id.
#pragma once

#include "net/vorn2/processors/TableMessageProcessor.h"

namespace net::vorn2 {

class ClosedTradeMessageProcessor final : public TableMessageProcessor {
public:
    explicit ClosedTradeMessageProcessor(model::FXDataModel& model)
        : TableMessageProcessor(TableMap::closedTrades, model) {}

private:
    model::FXDataModel::RowTest makeRowTest(const TransportMessage& data) const override;
    std::string makeRowKey(const TransportMessage& data) const override;
    void processKnownRow(const TransportMessage& data) override;
};

}  // namespace net::vorn2
