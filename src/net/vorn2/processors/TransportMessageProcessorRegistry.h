// All processors of the vorn2 family.
#pragma once

#include "net/vorn2/processors/LoginResponseProcessor.h"
#include "net/vorn2/processors/MessageProcessorRegistry.h"

namespace model {
class FXDataModel;
}

namespace net::vorn2 {

class TransportMessageProcessorRegistry final : public MessageProcessorRegistry {
public:
    TransportMessageProcessorRegistry(model::FXDataModel& model, LoginResponseProcessor::Handler initLogin);
    TransportMessageProcessorRegistry(const TransportMessageProcessorRegistry&) = delete;
    TransportMessageProcessorRegistry& operator=(const TransportMessageProcessorRegistry&) = delete;
};

}  // namespace net::vorn2
