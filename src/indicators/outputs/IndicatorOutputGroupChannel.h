// Two streams with a translucent band between them.
#pragma once

#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/outputs/IndicatorOutputGroup.h"

namespace indicators {

class IndicatorOutputGroupChannel final : public IndicatorOutputGroup {
public:
    IndicatorOutputGroupChannel(std::string id, std::string label, IndicatorOutputRef first,
                                IndicatorOutputRef second, base::Colour fillColor, double fillAlpha)
        : IndicatorOutputGroup(IndicatorOutputGroupType::CHANNEL, std::move(id), std::move(label)),
          mFirst(std::move(first)),
          mSecond(std::move(second)),
          mFillColor(fillColor),
          mFillAlpha(fillAlpha) {}

    const IndicatorOutputRef& firstStream() const { return mFirst; }
    const IndicatorOutputRef& secondStream() const { return mSecond; }
    base::Colour fillColor() const { return mFillColor; }  // for periods that have a colour in neither stream
    double fillAlpha() const { return mFillAlpha; }        // 0 is transparent, 1 opaque

private:
    IndicatorOutputRef mFirst;
    IndicatorOutputRef mSecond;
    base::Colour mFillColor;
    double mFillAlpha;
};

}  // namespace indicators
