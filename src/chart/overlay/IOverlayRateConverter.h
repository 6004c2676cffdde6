// Converts between the prices of the main instrument and those of an overlay that are drawn at the same height.
#pragma once

namespace chart {

class IOverlayRateConverter {
public:
    virtual ~IOverlayRateConverter() = default;

    virtual double convertOverlayToMain(double price) const = 0;
    virtual double convertMainToOverlay(double price) const = 0;
};

}  // namespace chart
