/*
 * Hands out one shared channel painter, built on the first call that reaches it and owned by the
 * function, so callers must not delete it.
 */
#include "chart/paint/GroupPainterFactory.h"

#include "chart/paint/ChannelGroupPainter.h"
#include "indicators/outputs/IndicatorOutputGroup.h"

namespace chart {

const IIndicatorOutputGroupPainter* GroupPainterFactory::getPainter(const indicators::IndicatorOutputGroup& group) {
    static const ChannelGroupPainter channelPainter;
    return group.type() == indicators::IndicatorOutputGroupType::CHANNEL ? &channelPainter : nullptr;
}

}  // namespace chart
