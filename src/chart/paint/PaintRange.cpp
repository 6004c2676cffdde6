#include "chart/paint/PaintRange.h"

#include "indicators/outputs/IIndicatorOutput.h"

namespace chart {

int extentOf(const prices::IHistory& history) {
    const auto* output = dynamic_cast<const indicators::IIndicatorOutput*>(&history);
    return output ? output->getExtent() : 0;
}

}  // namespace chart
