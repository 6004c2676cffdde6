// The id and the look that segments and level lines have in common.
#pragma once

#include "indicators/elements/IIndicatorOutputElement.h"

namespace indicators {

struct LineLook {
    base::Colour color = 0xC0C0C0;  // the defaults are those of a fixed level, such as an oscillator's zero line
    LineStyle style = LineStyle::Solid;
    double width = 1;
};

template <class Interface>
class IndicatorLineBase : public Interface {
public:
    int id() const override { return mId; }
    base::Colour color() const override { return mLook.color; }
    LineStyle style() const override { return mLook.style; }
    double width() const override { return mLook.width; }

    void setLook(const LineLook& look) { mLook = look; }

protected:
    IndicatorLineBase(int id, const LineLook& look) : mId(id), mLook(look) {}

private:
    int mId;
    LineLook mLook;
};

}  // namespace indicators
