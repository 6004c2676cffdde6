/*
 * Converts a line sample to and from a list item and paints it. The item carries the style as a
 * code, so `toItem` and `of` must keep using the same pair of conversions.
 */
#include "mobile/chart/selectors/LineSample.h"

#include "base/Record.h"
#include "chart/frames/MathUtils.h"
#include "chart/paint/DrawUtils.h"

namespace mobile {

LineSample LineSample::of(const base::Item& item) {
    return {indicators::lineStyleFromCode(item.get("style").toInt()), item.get("width").toNumber()};
}

base::ItemRef LineSample::toItem() const {
    return std::make_shared<base::Record>(
        base::Record{{"label", ""}, {"style", indicators::code(style)}, {"width", width}});
}

void LineSample::draw(stage::Graphics& target, double left, double right, double height,
                      base::Colour colour) const {
    // Leaves equal space above and below the line: height 44 and width 2 give 21.
    const double y = chart::roundHalfUp((height - width) / 2);
    target.stroke(chart::crispStroke(width, colour));
    chart::DrawUtils::drawPatternLine(target, {left, y}, {right, y},
                                      chart::DrawUtils::styleToPattern(style, width));
}

}  // namespace mobile
