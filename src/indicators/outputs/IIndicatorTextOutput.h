// A row of short texts that an indicator places at a price on single periods.
#pragma once

#include <memory>
#include <string>

#include "base/drawing/Colour.h"

namespace indicators {

// On which side of its anchor a text lies.
enum class IndiTextHorzAlign { LEFT, CENTER, RIGHT };
enum class IndiTextVertAlign { TOP, CENTER, BOTTOM };

class IIndicatorTextOutput {
public:
    virtual ~IIndicatorTextOutput() = default;

    virtual const std::string& getID() const = 0;
    virtual const std::string& getLabel() const = 0;  // the caption in the legend
    virtual base::Colour getColor() const = 0;
    virtual IndiTextHorzAlign getHorzAlign() const = 0;
    virtual IndiTextVertAlign getVertAlign() const = 0;
    virtual const std::string& getFontName() const = 0;
    virtual int getFontSize() const = 0;
    virtual int getExtent() const = 0;
    virtual int getLength() const = 0;

    // A period without data answers with 0, false or the empty text.
    virtual bool hasData(int period) const = 0;
    virtual double getPeriodPrice(int period) const = 0;
    virtual const std::string& getPeriodLabel(int period) const = 0;
    virtual const std::string& getPeriodTip(int period) const = 0;
    virtual bool hasPeriodColor(int period) const = 0;
    virtual base::Colour getPeriodColor(int period) const = 0;

    virtual bool isEmpty() const = 0;  // no text has ever been set; the legend leaves it out
};

using IndicatorTextOutputRef = std::shared_ptr<IIndicatorTextOutput>;

}  // namespace indicators
