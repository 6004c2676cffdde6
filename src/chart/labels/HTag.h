// A tag that shows a date and time on the time axis.
#pragma once

#include "chart/frames/IConverter.h"
#include "chart/labels/IHorzRuleLabelFormatter.h"
#include "chart/labels/Tag.h"

namespace chart {

class HTag : public Tag {
public:
    explicit HTag(TagType type);

    // Centres the tag on x, or hides it when x is outside the canvas or the text is empty. Without a text it shows
    // the time of the bar at x.
    virtual void update(double x, base::Colour textColor, base::Colour backgroundColor, const IConverter& converter,
                        const IHorzRuleLabelFormatter& formatter, const std::optional<std::string>& text = {});

private:
    void placeCursorTag(double left);
};

}  // namespace chart
