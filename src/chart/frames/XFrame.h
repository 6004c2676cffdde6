// The bars that are on screen: the slots `first` to `last - 1` of the main history. All areas of a chart share one.
//
// The width is divided into grid cells that each hold a whole number of bars, and every change is fitted to that.
// Slots before bar 0 and after the newest bar are empty. Raises `FrameEvent`s inside the call that changes it.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "chart/host/FrameEvent.h"

namespace prices {
class IHistory;
}

namespace chart {

class XFrame final : public base::EventDispatcher {
public:
    static constexpr int MIN_PERIOD = -1;          // the leftmost start while no older bars can be loaded
    static constexpr int MIN_VISIBLE_PERIODS = 2;  // bars that a shift to the right leaves in the window

    XFrame(int first, int last, std::shared_ptr<const prices::IHistory> history);

    int first() const { return mStart; }
    int last() const { return mEnd; }
    int length() const { return mEnd - mStart; }
    int barsPerCell() const { return mBarsPerCell; }  // at least 1
    double cellCount() const { return mCellCount; }
    int slotCount() const;  // that fill the width; the length equals it once there is a width

    int width() const { return mWidth; }
    void setWidth(int width);  // in pixels; while it is 0, every window is stored as given
    int cellSize() const { return mCellSize; }
    void setCellSize(int size) { mCellSize = size; }
    const std::shared_ptr<const prices::IHistory>& history() const { return mHistory; }
    void setHistory(std::shared_ptr<const prices::IHistory> history) { mHistory = std::move(history); }
    bool isHistoryExtendable() const { return mHistoryExtendable; }
    void setHistoryExtendable(bool extendable) { mHistoryExtendable = extendable; }

    void scale(double factor);  // above 1 shows more bars
    void scaleCustom(int first, int last);
    void shift(int bars);  // positive moves toward newer bars
    void update();         // fits the current window to the cells again

private:
    enum class Zoom { fit, keep };

    int historyLength() const;
    bool hasData(int index) const;
    double cellsInWidth() const;
    double calcBarsPerCell(int length) const;
    void applyScale(int start, int end, Zoom zoom = Zoom::fit);
    void place(int start, int end, Zoom zoom);
    void applyWidthChange();
    void alignToEndOfData(int askedLength);

    std::shared_ptr<const prices::IHistory> mHistory;
    int mStart, mEnd;
    bool mHistoryExtendable = true;
    int mWidth = 0, mCellSize = 0;
    int mBarsPerCell = 1;
    double mCellCount = 0;
    int mDesiredStart = 0, mDesiredEnd = 0;  // survives changes of the width, so that the view comes back
};

}  // namespace chart
