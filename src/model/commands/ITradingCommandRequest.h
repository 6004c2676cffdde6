// A request whose command has a number of its own, by which a screen recognises what was completed.
#pragma once

#include <cstdint>

#include "model/commands/ITradingRequest.h"

namespace model {

class ITradingCommandRequest : public ITradingRequest {
public:
    virtual std::int32_t commandId() const = 0;
};

}  // namespace model
