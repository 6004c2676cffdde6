/*
 * Keeps the linear mapping between bars, prices and pixels in step with two shared frames. Size
 * and zoom requests go to the frames, whose `CHANGE` events come back to the two reload methods;
 * these copy the window or range, derive offset and scale, and raise `change`. The conversions
 * then use the cached numbers alone, so they are cheap and agree with the last event.
 */
#include "chart/frames/GridManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/NumberText.h"
#include "chart/frames/PriceUtils.h"

namespace chart {

GridManager::GridManager(std::shared_ptr<const prices::IHistory> history, std::shared_ptr<XFrame> xframe,
                         std::shared_ptr<YFrame> yframe)
    : mHistory(std::move(history)), mXframe(std::move(xframe)), mYframe(std::move(yframe)) {
    mFrameChanges += mXframe->subscribe(FrameEvent::CHANGE, [this](FrameEvent&) { reloadHorizontal(); });
    mFrameChanges += mYframe->subscribe(FrameEvent::CHANGE, [this](FrameEvent&) { reloadVertical(); });
    // The subscriptions report later changes only, so the present state is read once here.
    reloadHorizontal();
    reloadVertical();
}

void GridManager::initialize() {
    // Set before the sizes are passed on, so that listeners to the resulting `change` already find
    // the converter initialized.
    mInitialized = true;
    updateWidth();
    mYframe->setHeight(mHeight);
}

void GridManager::setWidth(int width) {
    if (std::exchange(mWidth, width) != width) updateWidth();
}

void GridManager::setHeight(int height) {
    if (std::exchange(mHeight, height) != height) mYframe->setHeight(height);
}

void GridManager::setCellSize(int size) {
    mCellSize = std::max(size, 1);
    if (mCanModifyXFrame) mXframe->setCellSize(mCellSize);
    mYframe->setCellSize(mCellSize);
}

void GridManager::updateWidth() {
    if (mCanModifyXFrame) mXframe->setWidth(mWidth);
    // Needed even after `setWidth`: the frame stays silent if its width is the same or may not be
    // modified here, yet the offset depends on `mWidth`.
    reloadHorizontal();
}

void GridManager::updateFrames() {
    if (!mInitialized) return;
    mXframe->update();
    mYframe->update();
}

// The right edge of the last slot is the right edge of the canvas; the first slot may be cut off.
void GridManager::reloadHorizontal() {
    mXfirst = mXframe->first();
    mXlast = mXframe->last();
    mBarsPerCell = mXframe->barsPerCell();
    mBarWidth = static_cast<double>(mCellSize) / mBarsPerCell;
    mSlotsWidth = mBarWidth * mXframe->slotCount();
    const bool empty = xlength() == 0;
    mPixelsPerBar = empty ? 0 : mSlotsWidth / xlength();
    // Puts the right edge of bar `mXlast` - 1 at the canvas edge: with width 100, 8 pixels per bar
    // and last 50 the offset is -296, so bar 49 is centred on 96 and ends at 100.
    mOffsetX = empty ? 0 : mWidth - mPixelsPerBar * mXlast + mBarWidth / 2;
    dispatch(base::Event(change));
}

// The range fills the height but for the pixels below the last whole price unit.
void GridManager::reloadVertical() {
    mYfirst = mYframe->min();
    mYlast = mYframe->max();
    const double units = mYframe->pipsPerCell();
    const double usedHeight = mCellSize / units * std::trunc(units * mHeight / mCellSize);
    // The whole height is used when not even one unit fits, and also before a cell size is set,
    // when 0 / 0 above gives NaN and fails the comparison.
    mPixelsPerPrice = (usedHeight > 0 ? usedHeight : mHeight) / ylength();
    dispatch(base::Event(change));
}

double GridManager::fromScreenXFloat(double x) const {
    return mPixelsPerBar == 0 ? x : (x - mOffsetX) / mPixelsPerBar;
}

int GridManager::fromScreenX(double x) const {
    // With 13 slots over 104 pixels, x = 20 is 2.5 slots from the left and gives `mXfirst` + 3. A
    // slots width of 0 makes the quotient non-finite, and the result is then 0.
    return wholePart(mXfirst + roundHalfUp(xlength() * x / mSlotsWidth));
}

int GridManager::getXIndex(base::CivilTime time) const { return PriceUtils::getPeriod(*mHistory, time); }

base::CivilTime GridManager::getXDateByPeriod(int index) const { return PriceUtils::getDate(*mHistory, index); }

std::string GridManager::labelY(double price) const { return base::toFixed(price, rateDigits()); }

void GridManager::xscale(double factor) {
    if (mCanModifyXFrame) mXframe->scale(factor);
}

void GridManager::xscaleCustom(int first, int last) {
    mBarsPerCell = 0;
    if (mCanModifyXFrame) mXframe->scaleCustom(first, last);
}

}  // namespace chart
