// An answer that is handed on as it came, such as a chart's data.
#pragma once

#include <utility>

#include "model/commands/ITradingResponse.h"

namespace net {

class BinaryResponse final : public model::ITradingResponse {
public:
    explicit BinaryResponse(base::Value data) : mData(std::move(data)) {}

    base::Value data() const override { return mData; }

private:
    const base::Value mData;
};

}  // namespace net
