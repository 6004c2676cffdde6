// A request with a numeric command id, by which a screen recognises which kind of command has completed.
#pragma once

#include <cstdint>

#include "model/commands/ITradingRequest.h"

namespace model {

class ITradingCommandRequest : public ITradingRequest {
public:
    virtual std::int32_t commandId() const = 0;
};

}  // namespace model
