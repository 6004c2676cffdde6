// A horizontal line across an indicator's area.
#pragma once

#include "indicators/elements/IndicatorLineBase.h"

namespace indicators {

class IndicatorLevelLine final : public IndicatorLineBase<IIndicatorLevelLine> {
public:
    IndicatorLevelLine(int id, double level, const LineLook& look) : IndicatorLineBase(id, look), mLevel(level) {}

    double level() const override { return mLevel; }

private:
    double mLevel;
};

}  // namespace indicators
