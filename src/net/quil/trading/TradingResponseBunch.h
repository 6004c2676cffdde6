// The answers to the requests of one batch. Each finds its request by its own id.
#pragma once

#include <vector>

#include "net/quil/trading/InputObject.h"

namespace net::quil {

class TradingResponseBunch final : public InputObject {
public:
    explicit TradingResponseBunch(const FieldGroup& message);

    const std::vector<InputObjectRef>& responses() const { return mResponses; }

private:
    std::vector<InputObjectRef> mResponses;
};

}  // namespace net::quil
