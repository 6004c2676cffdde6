// The response that carries a chart record to the sender of the request.
#pragma once

#include "model/commands/ITradingResponse.h"

namespace net::quil {

class ChartResponse final : public model::ITradingResponse {
public:
    explicit ChartResponse(base::Value data) : mData(std::move(data)) {}

    base::Value data() const override { return mData; }

private:
    const base::Value mData;
};

}  // namespace net::quil
