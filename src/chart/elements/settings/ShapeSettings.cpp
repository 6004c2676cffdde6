/*
 * Lists the stored fields of arrows and two-cornered shapes, holds the default arrow size and puts
 * the corners of a shape in order. The look in ShapeBaseSettings has option suffixes; the fields
 * that the subclasses add have none and stay untouched when defaults are loaded.
 */
#include "chart/elements/settings/ShapeSettings.h"

#include <utility>

#include "base/Context.h"

namespace chart {

namespace {

struct DefaultArrowSize {
    double pixels = 20;
};

}  // namespace

ElementSettings::Fields ShapeBaseSettings::fields() {
    return {
        {"borderColor", &borderColor, "BorderColor"},
        {"borderWidth", &borderWidth, "BorderWidth"},
        {"borderStyle", &borderStyle, "BorderStyle"},
        {"showBackground", &showBackground, "ShowBackground", trueWhenAbsent},
        {"backgroundColor", &backgroundColor, "BackgroundColor"},
        {"showLabel", &showLabel, "ShowLabel", trueWhenAbsent},
        {"showInBackground", &showInBackground, "ShowInBackground"},
    };
}

// These values hold until defaults or XML are loaded, which overwrite both flags.
ArrowSettings::ArrowSettings() : ShapeBaseSettings("chartsArrow") {
    showBackground = true;
    showInBackground = false;
}

double ArrowSettings::DefaultSize() { return base::Context::current().get<DefaultArrowSize>().pixels; }

// Changes the object that the current context holds, which DefaultSize reads; it is 20 until then.
void ArrowSettings::setDefaultSize(double size) { base::Context::current().get<DefaultArrowSize>().pixels = size; }

ElementSettings::Fields ArrowSettings::fields() {
    const Fields own{
        {"startDate", &startDate},
        {"startRate", &startRate},
        {"size", &size},
        {"direction", &direction},
    };
    return joined(ShapeBaseSettings::fields(), own);
}

// Makes the start the earlier date and the higher rate. Dates and rates are swapped separately, so
// the area stays the same: day 5 at 1.10 and day 2 at 1.30 become day 2 at 1.30 and day 5 at 1.10.
void TwoVertexShapeSettings::normalize() {
    if (startDate > endDate) std::swap(startDate, endDate);
    if (startRate < endRate) std::swap(startRate, endRate);
}

ElementSettings::Fields TwoVertexShapeSettings::fields() {
    const Fields own{
        {"startDate", &startDate},
        {"startRate", &startRate},
        {"endDate", &endDate},
        {"endRate", &endRate},
    };
    return joined(ShapeBaseSettings::fields(), own);
}

// The member is elementType but its stored name is "lineType"; saved drawings are read by that
// name.
ElementSettings::Fields OHLCRectangleSettings::fields() {
    return joined(RectangleSettings::fields(), {{"lineType", &elementType}});
}

}  // namespace chart
