#include "chart/axis/MainPriceRule.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "chart/frames/IConverter.h"
#include "prices/history/IHistory.h"

namespace chart {
namespace {

constexpr std::array<double, 15> pointsPerCell{1,    5,    10,   25,    50,    100,   250,   500,
                                               1000, 2500, 5000, 10000, 25000, 50000, 100000};
constexpr double lowestCellRatio = 56 / 60.0, highestCellRatio = 113 / 60.0;  // of the configured size

// Of two that are equally near, the larger.
std::size_t nearestStepIndex(double points) {
    const auto above = std::ranges::lower_bound(pointsPerCell, points);
    if (above == pointsPerCell.end()) return pointsPerCell.size() - 1;
    const bool takeLower = above != pointsPerCell.begin() && points - above[-1] < *above - points;
    return static_cast<std::size_t>(above - pointsPerCell.begin()) - (takeLower ? 1 : 0);
}

}  // namespace

void MainPriceRule::recalcPriceLevels() {
    auto* converter = ownerCanvas() ? ownerCanvas()->converter() : nullptr;
    if (!converter) return;
    if (!converter->isInitialized()) converter->initialize();
    if (const auto history = ownerCanvas()->history(); !history || history->getLength() == 0) return;

    const double step = chooseStep(*converter, pointSize(*converter));
    // A level that misses an edge of the range by a rounding error counts as lying on it.
    constexpr double tolerance = 1e-7;
    const double first = std::ceil(converter->yfirst() / step - tolerance);
    const double count = std::ceil(converter->ylast() / step - tolerance) - first + 1;
    if (!(count <= MAX_LABEL_COUNT)) return;

    std::vector<double> levels;
    for (int i = 0; i < count; ++i) levels.push_back((first + i) * step);
    setYCoords(levels);
    if (const auto companion = overlayRule()) companion->setYCoords(levels);
}

double MainPriceRule::pointSize(const IConverter& converter) const {
    const auto& instrument = ownerCanvas()->history()->getInstrument();
    const double point = ownerCanvas()->showsPrices() && instrument ? instrument->pointSize() : 0;
    return point > 0 ? point : converter.yunit();
}

// The search starts from the cell height of the last paint, so the step stays the same while it still fits.
double MainPriceRule::chooseStep(const IConverter& converter, double point) {
    const auto cellHeight = [&](double step) {
        return wholePart(converter.toScreenY(converter.yfirst()) - converter.toScreenY(converter.yfirst() + step));
    };
    const double lowestCell = mUsualCell * lowestCellRatio, highestCell = mUsualCell * highestCellRatio;
    const double covered = converter.fromScreenY(0) - converter.fromScreenY(mCellSize);
    std::size_t index = nearestStepIndex(MathUtils::roundUp(covered, point) / point);
    while (index > 0 && cellHeight(pointsPerCell[index] * point) > highestCell) --index;
    while (index + 1 < pointsPerCell.size() && cellHeight(pointsPerCell[index] * point) < lowestCell) ++index;
    double step = pointsPerCell[index] * point;

    // Volumes outgrow the table.
    for (int round = 0; round < 30 && cellHeight(step) < lowestCell; ++round) step *= round % 3 == 0 ? 2.5 : 2;
    mCellSize = cellHeight(step);
    return step;
}

}  // namespace chart
