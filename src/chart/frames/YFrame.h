// The range of prices or indicator values that one area shows.
//
// A new range is accepted only within a factor of `MAX_SCALE_FACTOR` of the data that was visible at the last
// `onStartScale`; before the first such call none is. Raises `FrameEvent`s inside the call that changes it.
#pragma once

#include <limits>

#include "base/EventDispatcher.h"
#include "chart/host/FrameEvent.h"

namespace prices {
class IHistory;
}

namespace chart {

class XFrame;

class YFrame final : public base::EventDispatcher {
public:
    static constexpr double MAX_SCALE_FACTOR = 50;

    YFrame(double min, double max, double unit = 1) : mMin(min), mMax(max), mUnit(unit) {}

    double min() const { return mMin; }
    double max() const { return mMax; }
    double length() const { return mMax - mMin; }
    int pipsPerCell() const { return mPipsPerCell; }  // units per grid cell, a multiple of the step

    int cellSize() const { return mCellSize; }
    void setCellSize(int size) { mCellSize = size; }
    int height() const { return mHeight; }
    void setHeight(int height);
    double unit() const { return mUnit; }  // the smallest price difference that is shown
    void setUnit(double unit) { change(mUnit, unit); }
    int digits() const { return mDigits; }
    void setDigits(int digits) { change(mDigits, digits); }
    int step() const { return mStep; }  // of the grid, in units
    void setStep(int step) { change(mStep, step); }
    bool isAutoscale() const { return mAutoscale; }  // then no zoom cuts off the visible data
    void setAutoscale(bool autoscale) { mAutoscale = autoscale; }

    void shift(double delta);
    void scale(double factor);                 // about the centre; above 1 widens
    void scaleCustom(double min, double max);  // raises both events also when the range is refused
    void update();

    // Notes the visible data, which limits the ranges accepted from now on.
    void onStartScale(const prices::IHistory& history, const XFrame& window);
    void onStartScale(double lowest, double highest);

private:
    template <class T>
    void change(T& member, T value) {
        if (member == value) return;
        member = value;
        dispatch(FrameEvent(FrameEvent::CHANGE));
    }
    void applyScale(double min, double max);
    bool accepts(double span) const;

    double mDataMin = std::numeric_limits<double>::quiet_NaN(), mDataMax = mDataMin;  // with margins
    int mPipsPerCell = 0;
    int mHeight = 0, mCellSize = 0;
    double mMin, mMax, mUnit;
    int mDigits = 0, mStep = 1;
    bool mAutoscale = false;
};

}  // namespace chart
