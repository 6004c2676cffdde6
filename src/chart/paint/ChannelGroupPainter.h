// Fills the band between the two streams of a channel group, such as the Ichimoku cloud. It draws no edges.
#pragma once

#include "chart/paint/IIndicatorOutputGroupPainter.h"

namespace chart {

class ChannelGroupPainter final : public IIndicatorOutputGroupPainter {
public:
    // Throws std::invalid_argument for a group of another type.
    void paint(stage::Graphics& surface, const indicators::IndicatorOutputGroup& group, const IConverter& converter,
               const IPeriodConverter& periods, int from, int to, bool selected) const override;
};

}  // namespace chart
