// A chart as its host holds it.
#pragma once

#include <memory>

namespace stage {
class Component;
}

namespace chart {

class ChartSeriesCollection;

class IChartControl {
public:
    virtual ~IChartControl() = default;

    virtual void display(const ChartSeriesCollection& series, bool keepScale = true) = 0;
    virtual void finalize() = 0;
    virtual const std::shared_ptr<stage::Component>& view() const = 0;  // what the host adds to its display
};

}  // namespace chart
