// Applies a snapshot of ECN orders, then removes the ECN orders of instruments that the session does not have.
#pragma once

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/vorn2/processors/TableResponseProcessor.h"

namespace net::vorn2 {

class ECNOrdersTableResponseProcessor final : public TableResponseProcessor {
public:
    ECNOrdersTableResponseProcessor(const MessageProcessorRegistry& registry, model::FXDataModel& model)
        : TableResponseProcessor(registry, "GetECNOrdersResp"), mModel(model) {}

    void process(const TransportMessage& message, bool isAnswer) override {
        TableResponseProcessor::process(message, isAnswer);
        auto& orders = *mModel.ecnOrders();
        const auto rows = orders.rows().all();
        for (auto row = rows.rbegin(); row != rows.rend(); ++row) {
            if ((*row)->isInTable() && !(*row)->get("offer").hasValue()) orders.removeRow(*row);
        }
    }

private:
    model::FXDataModel& mModel;
};

}  // namespace net::vorn2
