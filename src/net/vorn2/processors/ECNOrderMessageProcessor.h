// Writes an ECN order, or one fill of it. A fill takes what its message lacks from the order that it fills.
#pragma once

#include "net/vorn2/processors/TableMessageProcessor.h"

namespace net::vorn2 {

class ECNOrderMessageProcessor final : public TableMessageProcessor {
public:
    explicit ECNOrderMessageProcessor(model::FXDataModel& model)
        : TableMessageProcessor(TableMap::ecnOrders, model) {}

private:
    void updateRow(model::Row& row, const TransportMessage& data) override;
    static void completeFill(model::Row& fill);
};

}  // namespace net::vorn2
