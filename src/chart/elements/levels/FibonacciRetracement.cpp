#include "chart/elements/levels/FibonacciRetracement.h"

#include "chart/axis/VScrollableRule.h"

namespace chart {

std::shared_ptr<IChartElementSettings> FibonacciRetracement::createSettings() const {
    return std::make_shared<FibonacciRetracementSettings>();
}

void FibonacciRetracement::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    Fibonacci::setSettings(requireSettings<FibonacciRetracementSettings>(settings));
}

std::string FibonacciRetracement::levelText(const ElementLevel& level) const {
    auto text = Fibonacci::levelText(level);
    if (const auto* axis = area() ? area()->getVRule() : nullptr; axis && retracementSettings().showPriceLabel)
        text += " " + axis->labelFormatter()->format(getLevelPrice(level));
    return text;
}

}  // namespace chart
