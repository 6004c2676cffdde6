// The coordinate converter of one canvas, over the chart's time frame and the area's price frame.
//
// It recomputes its coefficients whenever a frame changes, and then raises `change`.
#pragma once

#include <memory>
#include <string>

#include "base/EventDispatcher.h"
#include "base/Subscriptions.h"
#include "chart/frames/IConverter.h"
#include "chart/frames/XFrame.h"
#include "chart/frames/YFrame.h"

namespace chart {

// The frames are shared, so a zoom made through one converter reaches every other one that follows
// the same time frame. Window, range and scales are copies that change only in the reload methods,
// apart from the reset in `xscaleCustom`.
class GridManager final : public base::EventDispatcher, public IConverter {
public:
    static constexpr base::EventType<base::Event> change{"change"};

    GridManager(std::shared_ptr<const prices::IHistory> history, std::shared_ptr<XFrame> xframe,
                std::shared_ptr<YFrame> yframe);

    // The last coefficients stay in place, so conversions still work but no longer follow the
    // frames.
    void finalize() { mFrameChanges.clear(); }  // stops following the frames

    void setWidth(int width);
    void setHeight(int height);
    void updateWidth();
    void updateFrames();  // after older bars were prepended
    // Sizes may be set before `initialize`, so both conditions are checked.
    bool isReady() const { return mWidth != 0 && mHeight != 0 && mInitialized; }
    bool isHistoryExtendable() const { return mHistoryExtendable; }
    void setHistoryExtendable(bool extendable) { mHistoryExtendable = extendable; }

    // Gives the date of the whole bar under x, not a time interpolated within it.
    base::CivilTime getXDate(double x) const { return fromScreenX2(x); }
    std::string labelY(double price) const;

    double toScreenX(double index) const override { return mOffsetX + mPixelsPerBar * index; }
    // Prices grow upward while y grows downward: with `mYlast` 1.5 and 1000 pixels per price unit,
    // 1.2 lies at y = 300.
    double toScreenY(double price) const override { return mPixelsPerPrice * (mYlast - price); }
    double fromScreenXFloat(double x) const override;
    double fromScreenY(double y) const override { return mYlast - y / mPixelsPerPrice; }
    int fromScreenX(double x) const override;
    int getXIndex(base::CivilTime time) const override;
    base::CivilTime getXDateByPeriod(int index) const override;

    int xfirst() const override { return mXfirst; }
    int xlast() const override { return mXlast; }
    // Counts the slots from `mXfirst` up to but not including `mXlast`; 0 marks an empty window.
    int xlength() const override { return mXlast - mXfirst; }
    void xscale(double factor) override;
    void xscaleCustom(int first, int last) override;
    // One bar per cell is the closest zoom. Before initialization the count says nothing yet, so
    // zooming is allowed.
    bool isZoomInAvailable() const override { return !mInitialized || mBarsPerCell > 1; }
    void setCanModifyXFrame(bool can) override { mCanModifyXFrame = can; }

    double yfirst() const override { return mYfirst; }
    double ylast() const override { return mYlast; }
    double ylength() const override { return mYlast - mYfirst; }
    double yunit() const override { return mYframe->unit(); }
    int ystep() const override { return mYframe->step(); }
    int rateDigits() const override { return mYframe->digits(); }
    // The price frame also gets the time frame, which a caller of the interface does not have to
    // know.
    void onStartYScale(const prices::IHistory& history) override { mYframe->onStartScale(history, *mXframe); }
    void yscale(double factor) override { mYframe->scale(factor); }

    int width() const override { return mWidth; }
    int height() const override { return mHeight; }
    int cellSize() const override { return mCellSize; }
    void setCellSize(int size) override;  // at least 1
    // Cuts the fraction: 4 bars in a cell of 10 pixels give 2, and 20 bars give 0, so callers must
    // expect 0.
    int getBarWidth() const override { return wholePart(mBarWidth); }

    bool isInitialized() const override { return mInitialized; }
    void initialize() override;

private:
    void reloadHorizontal();
    void reloadVertical();

    std::shared_ptr<const prices::IHistory> mHistory;
    std::shared_ptr<XFrame> mXframe;
    std::shared_ptr<YFrame> mYframe;
    // The callbacks capture `this`, so these subscriptions must not outlive the object.
    base::Subscriptions mFrameChanges;
    // `mCanModifyXFrame` gates each width, cell size and zoom request to the time frame; reading
    // from it is unaffected.
    bool mInitialized = false, mCanModifyXFrame = true, mHistoryExtendable = true;
    int mWidth = 0, mHeight = 0, mCellSize = 0;

    int mXfirst = 0, mXlast = 0, mBarsPerCell = 0;
    // Kept as a fraction, since rounding it would shift distant bars by many pixels.
    double mBarWidth = 0;
    double mSlotsWidth = 0;  // of all slots together: the width, or up to one bar more
    // `mPixelsPerBar` is 0 for an empty window, and `fromScreenXFloat` tests for that before it
    // divides.
    double mOffsetX = 0, mPixelsPerBar = 0;

    double mYfirst = 0, mYlast = 0, mPixelsPerPrice = 0;
};

}  // namespace chart
