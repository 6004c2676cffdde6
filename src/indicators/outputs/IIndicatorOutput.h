// One stream of an indicator's results, with all that is needed to draw it. It can be the source of another
// indicator.
//
// Every read accepts any index. A period without data has the value 0 or not-a-number: ask `hasData` first.
#pragma once

#include <memory>
#include <string>

#include "base/drawing/Colour.h"
#include "indicators/LineStyle.h"
#include "indicators/LineType.h"
#include "indicators/elements/IndicatorElementCollection.h"
#include "prices/history/IHistoryTick.h"
#include "prices/history/IHistoryTickRaw.h"

namespace indicators {

class IIndicatorOutput : public prices::IHistoryTick, public prices::IHistoryTickRaw {
public:
    virtual const std::string& getID() const = 0;     // unique within the instance
    virtual const std::string& getLabel() const = 0;  // the caption in the legend
    virtual base::Colour getColor() const = 0;
    virtual LineType getLineType() const = 0;
    virtual int getExtent() const = 0;  // how many periods it reaches past the price history; may be negative
    virtual const IndicatorElementCollection& getLevels() const = 0;  // of IIndicatorLevelLine

    // A bookmark remembers a period under a small number and follows it when the front is trimmed.
    virtual void setBookmark(int number, int period) = 0;  // a negative period clears it
    virtual int getBookmark(int number) const = 0;         // -1 when it is not set

    virtual bool isInGroup() const = 0;  // only its group draws it, and it is not offered as a source
    virtual double getWidth() const = 0;
    virtual LineStyle getStyle() const = 0;
    virtual int getPrecision() const = 0;

    // The colour of the bar at a period, or of the segment that ends there.
    virtual bool isPeriodColorDefined(int period) const = 0;
    virtual base::Colour getPeriodColor(int period) const = 0;  // 0 when it is not defined
    virtual bool getBreak(int period) const = 0;                // no segment joins the previous period to this one

    virtual bool isEmpty() const = 0;  // the indicator has never used it; the legend leaves it out
};

using IndicatorOutputRef = std::shared_ptr<IIndicatorOutput>;

}  // namespace indicators
