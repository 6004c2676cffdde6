// A chart record on its way to whoever asked for it.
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
