// A bunch of commands that travels as one remote call.
#pragma once

#include <optional>
#include <string_view>

#include "model/commands/ITradingRequest.h"

namespace net {

class IServerMethodCaller {
public:
    virtual ~IServerMethodCaller() = default;

    // None where the bunch holds nothing that can be sent.
    virtual std::optional<model::MethodCall> createServerMethodCall(std::string_view sessionId,
                                                                    std::string_view requestId) = 0;
};

}  // namespace net
