// Writes the description of an instrument into its offer.
#pragma once

#include "net/vorn2/processors/TableMessageProcessor.h"

namespace net::vorn2 {

class InstrumentMessageProcessor final : public TableMessageProcessor {
public:
    explicit InstrumentMessageProcessor(model::FXDataModel& model)
        : TableMessageProcessor(TableMap::instruments, model) {}

    void process(const TransportMessage& message, bool isAnswer) override;

private:
    void updateRow(model::Row& row, const TransportMessage& data) override;
};

}  // namespace net::vorn2
