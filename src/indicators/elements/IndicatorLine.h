// A straight segment between two points of date and level.
#pragma once

#include <string>
#include <utility>

#include "indicators/elements/IndicatorLineBase.h"

namespace indicators {

class IndicatorLine final : public IndicatorLineBase<IIndicatorLine> {
public:
    // Both ends are passed in one value, so that setSegment moves the line as a whole and a caller
    // cannot leave one end at its old place.
    struct Segment {
        base::CivilTime fromDate;
        double fromLevel = 0;
        base::CivilTime toDate;
        double toLevel = 0;
    };

    // The empty braces select the default LineLook; setLook can replace it later without touching
    // the segment or the tooltip.
    explicit IndicatorLine(int id) : IndicatorLineBase(id, {}) {}

    base::CivilTime fromDate() const override { return mSegment.fromDate; }
    double fromLevel() const override { return mSegment.fromLevel; }
    base::CivilTime toDate() const override { return mSegment.toDate; }
    double toLevel() const override { return mSegment.toLevel; }
    const std::string& tooltip() const override { return mTooltip; }

    void setSegment(const Segment& segment) { mSegment = segment; }
    void setTooltip(std::string tooltip) { mTooltip = std::move(tooltip); }

private:
    Segment mSegment;
    std::string mTooltip;
};

}  // namespace indicators
