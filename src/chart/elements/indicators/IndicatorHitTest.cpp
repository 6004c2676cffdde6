/*
 * Measures how close a screen point is to the values and texts of an indicator. Both searches turn
 * the point into bar indexes, these into periods of the indicator's source, and the price found
 * there back into a screen position. Output streams are tested around the one bar under the point,
 * and the first match wins. Texts can reach over several bars, so a range is searched for the
 * nearest.
 */
#include "chart/elements/indicators/IndicatorHitTest.h"

#include <array>
#include <limits>

#include "chart/elements/ElementGeometry.h"
#include "chart/frames/IPeriodConverter.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

namespace {

// From the anchor of a text to its centre.
base::Point textCenterOffset(const indicators::IIndicatorTextOutput& output) {
    using Horz = indicators::IndiTextHorzAlign;
    using Vert = indicators::IndiTextVertAlign;
    // The font size stands in for the extent of the text, whatever its length. With size 12, LEFT
    // and TOP put the centre at (-12, -12) from the anchor.
    const double size = output.getFontSize();
    const auto horz = output.getHorzAlign();
    const auto vert = output.getVertAlign();
    return {horz == Horz::CENTER ? 0
            : horz == Horz::LEFT ? -size
                                 : size,
            vert == Vert::CENTER ? 0
            : vert == Vert::TOP  ? -size
                                 : size};
}

}  // namespace

std::optional<base::Point> IndicatorHitTest::hitOutputs() const {
    const int bar = converter.barAt(point.x);
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        const auto& output = *instance.getOutput(i);
        if (const auto value = valueAt(output, bar); value && hitOutput(output, bar, *value)) return value;
    }
    return {};
}

std::optional<base::Point> IndicatorHitTest::valueAt(const indicators::IIndicatorOutput& output, int bar) const {
    const int period = periods.convertPeriod(bar);
    // The negative period is ruled out first, so hasData() is not asked about it.
    if (period < 0 || !output.hasData(period)) return {};
    return converter.toScreen({static_cast<double>(bar), output.getTick(period)});
}

bool IndicatorHitTest::hitOutput(const indicators::IIndicatorOutput& output, int bar, base::Point value) const {
    if (output.getLineType() == indicators::LineType::DOT) return std::abs(point.y - value.y) <= hitDistance;
    if (output.getLineType() == indicators::LineType::BAR) {
        const double zero = converter.toScreenY(0);
        // A bar runs from the zero line to the value, on either side. With zero at 200 and a
        // distance of 5, a value at 150 is hit from 145 to 200 and one at 250 from 200 to 255. The
        // tolerance applies at the value's end.
        return (zero <= point.y && point.y <= value.y + hitDistance) ||
               (value.y - hitDistance <= point.y && point.y <= zero);
    }
    // Other types are tested as segments to the previous and the next bar. A neighbour without
    // data gives no segment, so a value with gaps on both sides is not hit.
    return std::ranges::any_of(std::array{bar - 1, bar + 1}, [&](int neighbour) {
        const auto next = valueAt(output, neighbour);
        return next && std::abs(MathUtils::getDistanceToLine(value, *next, point)) < hitDistance;
    });
}

std::optional<IndicatorHitTest::TextHit> IndicatorHitTest::hitTextOutputs() const {
    std::optional<TextHit> nearest;
    double nearestDistance = std::numeric_limits<double>::infinity();
    for (int i = 0; i < instance.getTextOutputCount(); ++i) {
        const auto& output = *instance.getTextOutput(i);
        // The centre of a text lies up to a font size away from its anchor, so the search for
        // anchors has to be widened by that much.
        const double reach = output.getFontSize() + hitDistance;
        const int last = std::min(converter.barAt(point.x + reach), converter.xlast());
        for (int bar = std::max(converter.barAt(point.x - reach), converter.xfirst() - 1); bar <= last; ++bar) {
            const int period = periods.convertPeriod(bar);
            if (period < 0 || !output.hasData(period)) continue;
            const auto anchor = converter.toScreen({static_cast<double>(bar), output.getPeriodPrice(period)});
            const double distance = pointDistance(anchor + textCenterOffset(output), point);
            // One comparison checks both the reach and the best so far. With a reach of 17 and a
            // best of 6, a text at 9 is passed over; at equal distance the one found first stays.
            if (distance < std::min(reach, nearestDistance)) {
                nearest = {period, anchor};
                nearestDistance = distance;
            }
        }
    }
    return nearest;
}

}  // namespace chart
