// A tag that shows a price on a price axis.
#pragma once

#include <limits>

#include "chart/frames/IConverter.h"
#include "chart/labels/IVertRuleLabelFormatter.h"
#include "chart/labels/Tag.h"

namespace chart {

class VTag : public Tag {
public:
    explicit VTag(TagType type, bool leftAligned = false);

    // The price to show. While it is not a number, the tag shows the price at its height.
    double displayLevel() const { return mDisplayLevel; }
    void setDisplayLevel(double price) { mDisplayLevel = price; }

    // Centres the tag on y, or hides it when y is outside the canvas.
    virtual void update(double y, base::Colour textColor, base::Colour backgroundColor, const IConverter& converter,
                        const IVertRuleLabelFormatter& formatter);

protected:
    virtual double roundRate(double value, const IConverter& converter) const;

private:
    bool mLeftAlignedRule;
    double mDisplayLevel = std::numeric_limits<double>::quiet_NaN();
};

}  // namespace chart
