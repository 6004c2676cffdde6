/*
 * Asks by run-time cast whether a history or group has an extent, so painters need not know its
 * concrete type.
 */
#include "chart/paint/PaintRange.h"

#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"

namespace chart {

int extentOf(const prices::IHistory& history) {
    const auto* output = dynamic_cast<const indicators::IIndicatorOutput*>(&history);
    return output ? output->getExtent() : 0;
}

int extentOf(const indicators::IndicatorOutputGroup& group) {
    const auto* channel = dynamic_cast<const indicators::IndicatorOutputGroupChannel*>(&group);
    // The first stream speaks for the whole channel.
    return channel ? channel->firstStream()->getExtent() : 0;
}

}  // namespace chart
