#include "chart/elements/levels/Fibonacci.h"

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/settings/StoredDate.h"

namespace chart {

std::vector<base::Point> Fibonacci::getPartPoints(ElementPart part) const {
    std::vector<base::Point> points;
    if (part == HITPART_START || part == HITPART_WHOLE)
        points.push_back({millisecondsOf(mSettings->startDate), mSettings->startRate});
    if (part == HITPART_END || part == HITPART_WHOLE)
        points.push_back({millisecondsOf(mSettings->endDate), mSettings->endRate});
    return points;
}

bool Fibonacci::isTrendLineVisible() const {
    return fibonacciSettings().showTrendLine || state() != ElementState::COMMON;
}

void Fibonacci::drawTrendLine(stage::Graphics& graphics, const IConverter& converter) const {
    drawBulletLine(graphics, mStartScreen, mEndScreen, converter);
}

void Fibonacci::drawBulletLine(stage::Graphics& graphics, base::Point from, base::Point to,
                               const IConverter& converter) const {
    if (!isWithinRange(from) || !isWithinRange(to)) return;
    const auto& settings = fibonacciSettings();
    const double width = drawableWidth(settings.trendLineWidth) + (isHighlighted() ? 1 : 0);
    const auto visible = DrawUtils::screenWithOverrun(converter);
    from = roundedPoint(from);
    to = roundedPoint(to);
    DrawUtils::clipLine(from, to, converter);
    graphics.stroke(crispStroke(width, settings.trendLineColor));
    DrawUtils::drawPatternLine(graphics, from, to, DrawUtils::styleToPattern(settings.trendLineStyle), {}, visible);
    for (const auto end : {from, to}) {
        if (state() == ElementState::SELECTED && visible.contains(end))
            drawHandle(graphics, end, width, settings.trendLineColor);
    }
}

}  // namespace chart
