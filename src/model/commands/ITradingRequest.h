// A request as its protocol family writes it. Sessions stamp request id, session id and the like before sending.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Value.h"
#include "model/commands/MessageKind.h"

namespace model {

// The remote call that carries a request where the transport works by remote calls.
struct MethodCall {
    std::string methodName;
    std::vector<base::Value> params;  // the encoded request first
};

class ITradingRequest {
public:
    virtual ~ITradingRequest() = default;

    virtual std::optional<MethodCall> serverMethodCall() const = 0;
    virtual void setParameter(std::string_view name, std::string_view value) = 0;
    virtual MessageKind messageKind() const = 0;
};

}  // namespace model
