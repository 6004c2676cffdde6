// The cross-hair that follows a mouse over one canvas, with its price and time as tags on the axes.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscriptions.h"
#include "chart/axis/IRuleCanvas.h"
#include "chart/labels/HTag.h"
#include "chart/labels/VTag.h"
#include "stage/DisplayObject.h"

namespace chart {

class CrossCursor final : public stage::DisplayObject {
public:
    using OverlayConverter = std::function<const IConverter*()>;  // asked at each redraw

    explicit CrossCursor(IRuleCanvas& canvas);  // it must be a child of that canvas

    void update();           // after the pointer has moved
    void redraw() override;  // at the end of each paint of the canvas

    bool fixed() const { return mFixed; }  // it keeps its place whatever the pointer does
    void setFixed(bool fixed) { mFixed = fixed; }

    // Under the pointer at the last redraw: the rounded price, and the left edge of the bar as a bar position.
    double getCurrentRate() const { return mCurrentRate; }
    double getCurrentTime() const { return mCurrentTime; }

    // A second price tag, on the axis of a price overlay. There is at most one.
    void createOverlayLabel(OverlayConverter converter);
    void removeOverlayLabel();

private:
    void initialize();
    void readColors();
    void onOptionChanged(std::string_view option);
    base::Point pointer() const;
    void drawLines(base::Size size, double barWidth);
    void updateTags(const IConverter& converter, base::Point point);

    IRuleCanvas& mCanvas;
    base::Subscription mOptionChanges;
    std::shared_ptr<stage::DisplayObject> mVerticalLines, mHorizontalLine;
    std::shared_ptr<VTag> mPriceTag, mOverlayTag;
    std::shared_ptr<HTag> mTimeTag;  // only in the price area
    OverlayConverter mOverlayConverter;

    bool mInitialized = false, mShowCursor = false, mFixed = false;
    base::Colour mLineColor = 0, mTagTextColor = 0, mTagBgColor = 0;
    base::Size mDrawnSize;
    double mDrawnBarWidth = 0;
    double mCurrentTime = 0, mCurrentRate = 0;
};

}  // namespace chart
