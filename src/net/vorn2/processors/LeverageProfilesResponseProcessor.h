// Replaces all leverage profiles by those of an answer. An answer without rows changes nothing.
#pragma once

#include "model/FXDataModel.h"
#include "net/vorn2/processors/TableResponseProcessor.h"

namespace net::vorn2 {

class LeverageProfilesResponseProcessor final : public TableResponseProcessor {
public:
    LeverageProfilesResponseProcessor(const MessageProcessorRegistry& registry, model::FXDataModel& model)
        : TableResponseProcessor(registry, "GetLeverageProfilesResp"), mModel(model) {}

    void process(const TransportMessage& message, bool isAnswer) override {
        const auto* rows = message.getRepeatingGroup(0);
        if (rows && !rows->groups().empty()) mModel.clearTable(model::TableType::LeverageProfiles);
        TableResponseProcessor::process(message, isAnswer);
    }

private:
    model::FXDataModel& mModel;
};

}  // namespace net::vorn2
