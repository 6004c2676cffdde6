// An object that the chart control notifies after each horizontal zoom.
#pragma once

namespace chart {

class IScaleListener {
public:
    virtual ~IScaleListener() = default;

    virtual void onXScaled() = 0;
};

}  // namespace chart
