// Two dashed lines that cross at one bar and price of the price area; the vertical one runs through all areas. A
// label shows the prices of that bar, and the legends show the indicators' values at it.
//
// It begins at the centre of the canvas, and returns there whenever the chart shows another history.
#pragma once

#include <optional>

#include "chart/elements/AreaShapes.h"
#include "chart/elements/ChartElement.h"
#include "chart/elements/ICancellableMove.h"
#include "mobile/chart/elements/ToolLabel.h"
#include "stage/Animation.h"

namespace mobile {

class CrosshairElement final : public chart::ChartElement,
                               public chart::IControlChartElement,
                               public chart::ICancellableMove {
public:
    static constexpr chart::ElementType TYPE{110, false, 0};
    static constexpr chart::ElementPart HIT_CENTER = 1, HIT_HLINE = 2, HIT_VLINE = 3;

    // x is the index of a bar and y a price. None until the chart has been painted.
    const std::optional<base::Point>& location() const { return mLocation; }
    std::optional<base::Point> screenLocation() const;  // in pixels of the price canvas
    // Moves it away from the edges of the canvas. Returns the point to which it was pushed, in pixels.
    std::optional<base::Point> keepInside();

    const chart::ElementType& type() const override { return TYPE; }
    chart::SurfaceType surfaceType() const override { return chart::SurfaceType::CONTROL; }
    bool removable() const override { return false; }
    bool isVisible() const override { return elementHistory() != nullptr; }  // on any instrument

    void setControlSurface(const std::shared_ptr<chart::IControlSurface>& surface) override;
    void setSurface(std::shared_ptr<chart::ISurface> surface) override;
    void setElementHistory(std::shared_ptr<prices::IHistory> history) override;
    void beforeAdd(chart::IElementArea& area) override;
    void beforeRemove(chart::IElementArea& area) override;
    void shift(int count) override;
    void draw() override;

    void setState(chart::ElementState state) override;
    bool hit(double x, double y) override { return getHitPart(x, y) != chart::noPart; }
    chart::ElementPart getHitPart(double x, double y) override;
    void moveScreen(double dx, double dy, chart::ElementPart part) override;
    void stopMove(double, double) override { mDragPoint.reset(); }
    void cancelMove() override { mDragPoint.reset(); }

protected:
    void show(bool visible) override;

private:
    chart::ChartArea& priceArea() const;
    void createSelectionCircle();
    void fadeSelectionCircle();
    void drawDashedLine(stage::Graphics& graphics, base::Point from, base::Point to) const;
    void drawCenterMark(base::Point center);
    void updateLabel();
    void highlightBar(int bar);

    std::optional<base::Point> mLocation;
    std::optional<base::Point> mDragPoint;     // in pixels: the sum of the steps of the current drag
    std::optional<base::Point> mAppliedPoint;  // the last drag point that moved the crosshair
    base::Colour mLineColor = 0, mCursorColor = 0;
    double mHighlightAlpha = 0;

    chart::SurfaceShape mShape, mSelectionCircle;
    chart::AreaShapes mAreaShapes{chart::ChartElementContainerLayer::TOP_LEVEL};
    std::optional<ToolLabel> mToolLabel;
    std::optional<stage::Animation> mFade;
    base::Subscription mTicks;
};

}  // namespace mobile
