// Levels between two points: ratio 0 lies at the end point, ratio 1 at the start point.
#pragma once

#include "chart/elements/levels/Fibonacci.h"

namespace chart {

class FibonacciRetracement : public Fibonacci {
public:
    const ElementType& type() const override { return ElementType::FIBONACCI_RETRACEMENT; }
    std::shared_ptr<IChartElementSettings> createSettings() const override;
    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;

protected:
    bool isStartExtended() const override { return retracementSettings().isStartExtended; }
    bool isEndExtended() const override { return retracementSettings().isEndExtended; }
    std::string levelText(const ElementLevel& level) const override;

private:
    const FibonacciRetracementSettings& retracementSettings() const {
        return static_cast<FibonacciRetracementSettings&>(*mSettings);
    }
};

}  // namespace chart
