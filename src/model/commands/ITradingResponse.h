// The server's answer to a request; its data is an item of named values, a chart's data or raw data.
#pragma once

#include "base/Value.h"

namespace model {

class ITradingResponse {
public:
    virtual ~ITradingResponse() = default;

    virtual base::Value data() const = 0;
};

}  // namespace model
