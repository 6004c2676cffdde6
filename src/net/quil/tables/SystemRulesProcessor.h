// The server's rules for this session, which become the trading properties of the data model.
#pragma once

#include "net/quil/tables/TableDasProcessorBase.h"

namespace model {
class TradingProperties;
}

namespace net::quil {

class SystemRulesProcessor final : public TableDasProcessorBase {
public:
    explicit SystemRulesProcessor(model::TradingProperties& properties) : mProperties(properties) {}

    std::string_view tableId() const override { return "PARAM"; }
    bool canProcess(int commandId) const override;
    void processAnswer(const DasRecord& record) override { processUpdate(DasOperation::Insert, record); }
    // Listeners are notified of changes only.
    void processUpdate(DasOperation operation, const DasRecord& record) override;

private:
    model::TradingProperties& mProperties;
};

}  // namespace net::quil
