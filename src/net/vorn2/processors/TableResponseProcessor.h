// Passes the rows of a snapshot answer, which are its first repeating group, to their processor. The table is not
// emptied first.
#pragma once

#include <string_view>

#include "net/vorn2/processors/MessageProcessorRegistry.h"
#include "net/vorn2/processors/TransportMessageProcessorBase.h"
#include "net/vorn2/schema/LogFailure.h"

namespace net::vorn2 {

class TableResponseProcessor : public TransportMessageProcessorBase {
public:
    TableResponseProcessor(const MessageProcessorRegistry& registry, std::string_view names)
        : TransportMessageProcessorBase(names), mRegistry(registry) {}

    void process(const TransportMessage& message, bool isAnswer) override {
        if (const auto* rows = message.getRepeatingGroup(0))
            return mRegistry.processGroup(message, *rows, isAnswer);
        logFailure("Failed process message = \"", message.name(),
                   "\". Reason: no repeating group is specified for this message.");
    }

private:
    const MessageProcessorRegistry& mRegistry;
};

}  // namespace net::vorn2
