/*
 * Draws horizontal lines at prices, vertical lines at x coordinates and a border, and avoids
 * drawing lines again when the old ones can just be shifted. draw() turns the prices into rows and
 * hands both sets of positions to update(), which compares them with those last drawn. Option
 * changes only mark the lines as invalid or erase the border; the next draw() paints them in the
 * new style.
 */
#include "chart/axis/Grid.h"

#include <algorithm>
#include <cmath>

#include "chart/options/ChartViewSettings.h"
#include "chart/paint/DrawUtils.h"
#include "config/options/Options.h"
#include "stage/Component.h"

namespace chart {
namespace {

// Whether moving the drawn lines puts one on each wanted position. A surplus line then lies beyond the canvas.
bool coversWhenMoved(const std::vector<double>& drawn, const std::vector<double>& wanted) {
    // Fewer than two wanted lines give no spacing to compare, so the counts must match. With lines
    // drawn at 10, 60 and 110, wanted positions 35 and 85 have the same gap and need a shift of
    // 25; the surplus line lands at 135.
    if (wanted.size() > drawn.size() || (wanted.size() < 2 && wanted.size() != drawn.size())) return false;
    for (std::size_t i = 1; i < wanted.size(); ++i) {
        if (wanted[i] - wanted[0] != drawn[i] - drawn[0]) return false;
    }
    return true;
}

}  // namespace

using config::Options;

Grid::Grid(IRuleCanvas& canvas, std::shared_ptr<stage::DisplayObject> gridLayer)
    : mCanvas(canvas), mLayer(std::move(gridLayer)) {
    // The border goes on the parent layer's own graphics, so it stays put when these two layers
    // are shifted.
    for (auto* lines : {&mHorizontal, &mVertical}) {
        lines->layer = stage::make<stage::DisplayObject>();
        mLayer->addChild(lines->layer);
    }
    readOptions();
    mSubscriptions += Options::addOptionChangedListener([this](auto&) { readOptions(); });
}

void Grid::readOptions() {
    const auto colour = Options::getUint(ChartOptionId::GridColor, 0xD2D2DA);
    const auto pattern = LinePatternUtils::GetLinePatternByType(Options::getInt(ChartOptionId::GridLineStyle))
                             .value_or(LinePattern::SOLID);
    if (colour != mColor || pattern != mPattern) mHorizontal.valid = mVertical.valid = false;
    mColor = colour;
    mPattern = pattern;

    const auto borderColour = Options::getUint(ChartOptionId::GridBorderColor);
    // Erasing also resets mBorderSize; with the old size still stored, drawBorder() would return
    // early and keep the old colour.
    if (std::exchange(mBorderColor, borderColour) != borderColour) drawBorder({});
    mShown = Options::getBoolean(ChartOptionId::ShowGrid);
}

void Grid::draw() {
    const auto* converter = mCanvas.converter();
    const base::Size size{mCanvas.canvasComponent().width(), mCanvas.canvasComponent().height()};
    const bool shown = mShown && converter;
    drawBorder(shown && mCanvas.viewSettings().getBoolean(ChartViewSettings::SHOW_GRID_BORDER) ? size
                                                                                               : base::Size{});
    mHorizontal.layer->setVisible(shown);
    mVertical.layer->setVisible(shown);
    if (!shown) return;

    std::vector<double> rows;
    for (const double price : mPrices) {
        // Drops positions far off the canvas, and with them infinite and NaN values, which fail
        // the comparison.
        if (const double y = roundHalfUp(converter->toScreenY(price)); std::abs(y) < 1e6) rows.push_back(y);
    }
    update(mHorizontal, rows, size.width, false);
    // The last x coordinate gets no line: three coordinates give two lines.
    update(mVertical, {mXCoords.begin(), mXCoords.end() - (mXCoords.empty() ? 0 : 1)}, size.height, true);
}

void Grid::drawBorder(base::Size size) {
    if (std::exchange(mBorderSize, size) == size) return;
    auto& border = mLayer->graphics();
    border.clear();
    if (size.empty()) return;
    border.stroke(crispStroke(1, mBorderColor));
    border.rect({0, 0, size.width - 1, size.height - 1});
}

void Grid::update(Lines& lines, const std::vector<double>& positions, double length, bool vertical) {
    if (!lines.valid || lines.length != length || !coversWhenMoved(lines.positions, positions)) {
        constexpr int patternLength = 8;
        lines = {lines.layer, positions, length, true};
        auto& graphics = lines.layer->graphics();
        graphics.clear();
        graphics.stroke(crispStroke(0, mColor));
        for (const double at : positions) {
            if (vertical)
                DrawUtils::drawPatternLine(graphics, {at, length}, {at, 0}, {mPattern, patternLength});
            else
                DrawUtils::drawPatternLine(graphics, {0, at}, {length, at}, {mPattern, patternLength});
        }
    }
    // Measured from where the lines were drawn, not from the last move, so shifts never add up.
    // Just after drawing it is 0, which puts the layer back in place.
    const double shift = positions.empty() ? 0 : positions.front() - lines.positions.front();
    lines.layer->setPosition(vertical ? base::Point{shift, 0} : base::Point{0, shift});
}

}  // namespace chart
