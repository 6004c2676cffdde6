// Passes each update of a batch to its processor.
#pragma once

#include "net/vorn2/processors/MessageProcessorRegistry.h"
#include "net/vorn2/processors/TransportMessageProcessorBase.h"

namespace net::vorn2 {

class DasMsgBatchProcessor final : public TransportMessageProcessorBase {
public:
    // The registry is kept by reference, so it must outlive this processor.
    explicit DasMsgBatchProcessor(const MessageProcessorRegistry& registry)
        : TransportMessageProcessorBase("DasMsgBatch"), mRegistry(registry) {}

    // The enclosed messages inherit the flag of the batch, so an update in an unsolicited batch is
    // handled as unsolicited too.
    void process(const TransportMessage& message, bool isAnswer) override {
        mRegistry.processEnclosedMessages(message, isAnswer);
    }

private:
    const MessageProcessorRegistry& mRegistry;
};

}  // namespace net::vorn2
