// What the chart needs to know about the trading server.
#pragma once

namespace chart {

class ITradingProperties {
public:
    virtual ~ITradingProperties() = default;

    virtual bool isVolumeSupported() const = 0;
};

}  // namespace chart
