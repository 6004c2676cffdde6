#include "chart/elements/levels/MultyLevelElement.h"

#include <algorithm>
#include <limits>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/lines/Line.h"
#include "chart/options/ChartOptionId.h"
#include "config/options/Options.h"

namespace chart {

using base::Point;

void MultyLevelElement::setState(ElementState state) {
    CustomizableElement::setState(state);
    if (state != ElementState::COMMON) mShape.moveToTop();
}

// ---- Geometry

void MultyLevelElement::locatePoints(const IConverter& converter) {
    mStartScreen = exactScreenPoint(mSettings->startDate, mSettings->startRate, converter);
    mEndScreen = exactScreenPoint(mSettings->endDate, mSettings->endRate, converter);
}

MultyLevelElement::LevelLine MultyLevelElement::levelBetween(double x1, double x2, double y) {
    const double left = roundHalfUp(std::min(x1, x2));
    return {left, std::max(roundHalfUp(std::max(x1, x2)), left + 1), y};
}

MultyLevelElement::LevelLine MultyLevelElement::getHorzLevelLocation(const ElementLevel& level) const {
    return levelBetween(mStartScreen.x, mEndScreen.x, mEndScreen.y + level.value * (mStartScreen.y - mEndScreen.y));
}

double MultyLevelElement::getLevelPrice(const ElementLevel& level) const {
    return mSettings->endRate + level.value * (mSettings->startRate - mSettings->endRate);
}

std::vector<MultyLevelElement::LevelLine> MultyLevelElement::visibleLevelLines() const {
    std::vector<LevelLine> lines;
    for (const auto& level : mSettings->levels) {
        if (const auto line = getHorzLevelLocation(level); level.visible && std::isfinite(line.y))
            lines.push_back(line);
    }
    return lines;
}

// ---- Drawing

void MultyLevelElement::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    locatePoints(*converter);
    auto& graphics = mShape->graphics();
    graphics.clear();
    if (isTrendLineVisible() && !isTrendLineTopLevel()) drawTrendLine(graphics, *converter);
    drawLevels(graphics, *converter);
    if (isTrendLineVisible() && isTrendLineTopLevel()) drawTrendLine(graphics, *converter);
    placeLevelTexts(graphics, *converter);
    CustomizableElement::draw();
}

void MultyLevelElement::drawLevels(stage::Graphics& graphics, const IConverter& converter) const {
    const double width =
        drawableWidth(mSettings->levelLineWidth) + (isSelectionBolded() && isHighlighted() ? 1 : 0);
    graphics.stroke(crispStroke(width, mSettings->levelLineColor));
    const auto dashes = DrawUtils::styleToPattern(mSettings->levelLineStyle);
    for (const auto& line : visibleLevelLines()) {
        const double left = isStartExtended() ? 0 : line.left,
                     right = isEndExtended() ? converter.width() : line.right, y = roundHalfUp(line.y);
        if (left < right) {
            DrawUtils::drawPatternLine(graphics, {left, y}, {right, y}, dashes, {},
                                       DrawUtils::screenWithOverrun(converter));
        }
    }
}

// A text stands above its line, at the left end of what is visible of it. It is left out if it would reach the next
// line above. A veil in the chart's background colour keeps curves from running through the figures.
void MultyLevelElement::placeLevelTexts(stage::Graphics& graphics, const IConverter& converter) {
    constexpr double gap = 3, veilAlpha = 0.76;
    auto lines = visibleLevelLines();
    std::ranges::sort(lines, {}, &LevelLine::y);
    graphics.noStroke();
    std::size_t shown = 0;
    for (const auto& level : mSettings->levels) {
        const auto line = getHorzLevelLocation(level);
        const Point foot{isStartExtended() ? 0 : std::max(line.left, 0.0), roundHalfUp(line.y)};
        const bool reachesView = isStartExtended() || isEndExtended() || line.right >= 0;
        if (!level.visible || !reachesView || !DrawUtils::isPointInScreen(foot, converter)) continue;

        auto& field = levelField(shown);
        field.setText(levelText(level));
        const base::Rect box{foot.x, foot.y - field.height() - gap, field.width(), field.height()};
        const auto own = std::ranges::lower_bound(lines, line.y, {}, &LevelLine::y);
        if (field.text().empty() || (own != lines.begin() && box.y <= std::prev(own)->y)) continue;

        field.setPosition(roundedPoint(box.origin()));
        graphics.fill(config::Options::getUint(ChartOptionId::BackgroundColor), veilAlpha);
        graphics.rect({field.x(), field.y(), box.width, box.height});
        graphics.endFill();
        ++shown;
    }
    for (std::size_t i = 0; i < mLabels.size(); ++i) mLabels[i]->setVisible(i < shown);
}

stage::TextField& MultyLevelElement::levelField(std::size_t index) {
    if (index == mLabels.size()) {
        mLabels.push_back(stage::make<stage::TextField>());
        mLabels.back()->setAutoSize(stage::TextField::AutoSize::left);
        mShape->addChild(mLabels.back());
    }
    mLabels[index]->setDefaultFormat({.family = mSettings->levelFontName,
                                      .size = mSettings->levelFontSize,
                                      .colour = mSettings->levelLabelColor});
    return *mLabels[index];
}

std::string MultyLevelElement::levelText(const ElementLevel& level) const {
    return mSettings->showLevelLabel ? getLevelLabelText(level) : "";
}

// ---- Pointing and moving

bool MultyLevelElement::hit(double x, double y) {
    const auto* converter = readyConverter();
    mHitPart = converter && isOnPlot({x, y}, *converter) ? partAt({x, y}) : HITPART_NONE;
    return mHitPart != HITPART_NONE || hitLabel({x, y});
}

ElementPart MultyLevelElement::getHitPart(double x, double y) {
    return mHitPart != HITPART_WAVE && hitLabel({x, y}) ? PART_LABEL : mHitPart;
}

bool MultyLevelElement::hitMarker(Point point, Point marker) const {
    return isTrendLineVisible() && hitMarkers() && pointDistance(point, marker) < hitDistance();
}

ElementPart MultyLevelElement::partAt(Point point) const {
    if (hitMarker(point, mEndScreen)) return HITPART_END;
    if (hitMarker(point, mStartScreen)) return HITPART_START;
    if (isTrendLineVisible() && Line::hitLineElement(point, mStartScreen, mEndScreen)) return HITPART_WHOLE;
    const bool onLevel = std::ranges::any_of(visibleLevelLines(), [&](const LevelLine& line) {
        return Line::hitLineElement(point, {line.left, line.y}, {line.right, line.y}, isStartExtended(),
                                    isEndExtended());
    });
    return onLevel ? HITPART_WHOLE : HITPART_NONE;
}

std::optional<Point> MultyLevelElement::getClosestPoint(Point to) const {
    std::vector<Point> candidates;
    if (isTrendLineVisible())
        candidates.push_back(DrawUtils::getPointLineProjection(to, mStartScreen, mEndScreen, false, false));
    for (const auto& line : visibleLevelLines()) {
        candidates.push_back(DrawUtils::getPointLineProjection(to, {line.left, line.y}, {line.right, line.y},
                                                               isStartExtended(), isEndExtended()));
    }
    if (candidates.empty()) return {};
    return std::ranges::min(candidates, {}, [&](Point candidate) { return pointDistance(candidate, to); });
}

Cursor MultyLevelElement::getCursorClass(ElementPart part) const {
    return part == HITPART_START || part == HITPART_END || part == HITPART_WAVE ? resizeCursorClass()
                                                                                : moveCursorClass();
}

void MultyLevelElement::move(int bars, double price, ElementPart part) {
    const auto* converter = readyConverter();
    if (!converter) return;
    CustomizableElement::move(bars, price, part == HITPART_WHOLE ? PART_LABEL : part);
    if (part == HITPART_START || part == HITPART_WHOLE) {
        mSettings->startDate = moveDate(mSettings->startDate, bars, *converter);
        mSettings->startRate += price;
    }
    if (part == HITPART_END || part == HITPART_WHOLE) {
        mSettings->endDate = moveDate(mSettings->endDate, bars, *converter);
        mSettings->endRate += price;
    }
}

}  // namespace chart
