/*
 * Stores each rule as a trading property under the record's key; answers and updates take the same
 * path, and deletions are ignored.
 */
#include "net/quil/tables/SystemRulesProcessor.h"

#include "model/TradingProperties.h"
#include "net/quil/trading/CommandId.h"

namespace net::quil {

bool SystemRulesProcessor::canProcess(int commandId) const { return commandId == CommandId::GetSystemRules; }

void SystemRulesProcessor::processUpdate(DasOperation operation, const DasRecord& record) {
    if (operation == DasOperation::Delete || record.key().empty()) return;
    const bool isChange = operation == DasOperation::Update;
    // An update carries the value in field 4, an insert in field 1. Without it the property stays
    // as it is.
    if (const auto value = record.get(isChange ? 4 : 1)) mProperties.setProperty(record.key(), *value, isChange);
}

}  // namespace net::quil
