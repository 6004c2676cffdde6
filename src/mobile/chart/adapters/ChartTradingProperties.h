// Answers the chart's questions about the server from the properties of a data model.
#pragma once

#include "chart/host/ITradingProperties.h"
#include "model/TradingProperties.h"

namespace mobile {

class ChartTradingProperties final : public chart::ITradingProperties {
public:
    // The properties must outlive this object.
    explicit ChartTradingProperties(const model::TradingProperties& properties) : mProperties(properties) {}

    bool isVolumeSupported() const override { return mProperties.isVolumeSupported(); }

private:
    const model::TradingProperties& mProperties;
};

}  // namespace mobile
