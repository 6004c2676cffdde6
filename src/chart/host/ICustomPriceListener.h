// Notified at every step while the trader drags a custom price line.
#pragma once

#include "chart/host/CustomPriceType.h"

namespace chart {

class ICustomPriceListener {
public:
    virtual ~ICustomPriceListener() = default;

    virtual void onCustomPriceChange(CustomPriceType type, double price) = 0;
};

}  // namespace chart
