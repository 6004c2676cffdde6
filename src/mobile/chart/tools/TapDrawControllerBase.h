// The base of the drawing tools. The first touch creates the drawing; a drag or further touches place its other
// points. The release after the last point returns the chart to its default state and raises ElementEvent::CREATED.
// Leaving the state before that removes the drawing. A second finger undoes what the first has placed, because it
// begins a pinch.
#pragma once

#include <memory>
#include <optional>

#include "chart/control/BaseController.h"
#include "chart/elements/LabeledChartElement.h"
#include "mobile/chart/tools/MagnifyingGlass.h"

namespace chart {
class ChartArea;
}

namespace mobile {

class TapDrawControllerBase : public chart::BaseController {
public:
    explicit TapDrawControllerBase(int requiredTaps) : mRequiredTaps(requiredTaps) {}

    void deactivate() override;
    void onMouseDown(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseMove(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseUp(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onMouseOut(const stage::PointerEvent& event, chart::ChartCanvas& canvas) override;
    void onPressAbandoned() override { endTouch(); }
    void onSecondFinger() override;

protected:
    // With its settings and its name, and all its points at the given one.
    virtual chart::ElementRef createElement(chart::ChartPoint point, const chart::ChartArea& area) const = 0;
    virtual void setElementPoint(chart::ChartElement& element, int number, chart::ChartPoint point) const = 0;
    virtual void onStopDrawing(chart::ChartElement& element) const = 0;

private:
    chart::ElementRef element() const;  // the unfinished drawing; null once it or its area has left the chart
    void removeDrawing();
    void startDrawing(base::Point stagePoint, chart::ChartCanvas& canvas);
    void movePoint(base::Point stagePoint);
    void placeLastPoint();  // and all that follow it
    chart::ElementRef finishDrawing();
    void endTouch();

    const int mRequiredTaps;
    struct Progress {
        int points = 0;  // placed so far; the last one follows the finger
        chart::ChartPoint last;
    };
    Progress mProgress, mBeforeTouch;
    std::weak_ptr<chart::ChartElement> mElement;
    std::weak_ptr<chart::ChartCanvas> mTargetCanvas;
    std::optional<base::Point> mTouchStart;  // while a finger is down
    const std::shared_ptr<MagnifyingGlass> mLoupe = stage::make<MagnifyingGlass>();
};

}  // namespace mobile
