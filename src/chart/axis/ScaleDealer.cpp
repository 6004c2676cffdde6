/*
 * Turns the travel of a pointer into powers of 1.01 by which the canvas's converter is scaled. The
 * price direction scales in `doDrag` by the pixels passed in, the time direction in `onDrag` by
 * the travel since its own start point. Both look the converter up again through the canvas, so
 * clearing the canvas stops their effect.
 */
#include "chart/axis/ScaleDealer.h"

#include <cmath>

#include "chart/axis/IRuleCanvas.h"
#include "chart/frames/IConverter.h"
#include "chart/host/ChartGridEvent.h"

namespace chart {
namespace {
constexpr double dragZoomBase = 1.01;
}

IConverter* ScaleDealer::converter() const { return mCanvas ? mCanvas->converter() : nullptr; }

void ScaleDealer::startDrag(const stage::PointerEvent& press, stage::Component& rule, IConverter& converter) {
    DragDealer::startDrag(press, rule, converter);
    if (const auto output = mCanvas ? mCanvas->mainHistoryOutput() : nullptr) converter.onStartYScale(*output);
    mScaleStartX = press.point.x;
}

void ScaleDealer::onDrag(const stage::PointerEvent& move) {
    DragDealer::onDrag(move);
    if (mDirection == XDIR) scaleHorizontally(move.point.x);
    if (mCanvas) mCanvas->invalidateChart();
}

void ScaleDealer::doDrag(int, double pixels) {
    // Ten pixels give 1.01^10, a factor of about 1.105.
    if (mDirection == YDIR && converter()) converter()->yscale(std::pow(dragZoomBase, pixels));
}

// A small factor often leaves the number of bars as it is, so the factor grows until that number changes.
void ScaleDealer::scaleHorizontally(double stageX) {
    constexpr double longestTravel = 1000;
    double travel = stageX - mScaleStartX;
    // The start point stays where it is for short travel, so small moves add up: 5 and then 8
    // pixels make 13 and trigger a step.
    if (std::abs(travel) < SCALE_HORZ_STEP || !converter()) return;
    mScaleStartX = stageX;

    const int before = converter()->xlength();
    int predicted = before;
    do {
        // A travel of 30 pixels rounds from 2.5 to 3 steps, a factor of about 1.03.
        const double factor = std::pow(dragZoomBase, roundHalfUp(travel / SCALE_HORZ_STEP));
        predicted = wholePart(converter()->xlength() * factor);
        converter()->xscale(factor);
        travel *= 2;
    } while (predicted == before && std::abs(travel) <= longestTravel && converter());
}

void ScaleDealer::onStopDrag() {
    dispatch(ChartGridEvent(ChartGridEvent::SCALE));
    // The canvas is tested after the dispatch, since a listener could have cleared it.
    if (mCanvas && mDirection == XDIR && mCanvas->isAutoscaleVertically()) mCanvas->fitChartVertically();
    if (mCanvas) mCanvas->invalidateChart();
}

}  // namespace chart
