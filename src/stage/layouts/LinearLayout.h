// The base of the vertical and horizontal layouts: elements one after another with paddings and gaps. Elements with
// a percent size share the room that the others leave.
#pragma once

#include <cstddef>
#include <optional>
#include <vector>

#include "base/drawing/Geometry.h"
#include "stage/Layout.h"

namespace stage {

class Component;

enum class Align { start, center, end, stretch };

class LinearLayout : public Layout {
public:
    double gap() const { return mGap; }
    void setGap(double gap) { set(mGap, gap); }
    const base::Insets& padding() const { return mPadding; }
    void setPadding(base::Insets padding) { set(mPadding, padding); }
    void setPadding(double all) { setPadding({all, all, all, all}); }

    // Left, center, right or stretched; top, middle, bottom or stretched. Along the row: where spare room goes.
    Align horizontalAlign() const { return mHorizontalAlign; }
    void setHorizontalAlign(Align align) { set(mHorizontalAlign, align); }
    Align verticalAlign() const { return mVerticalAlign; }
    void setVerticalAlign(Align align) { set(mVerticalAlign, align); }

    // How many elements the measured size has room for: exactly, at least, at most. If none is set, all of them.
    std::optional<int> requestedCount() const { return mRequested; }
    void setRequestedCount(std::optional<int> count) { set(mRequested, count); }
    std::optional<int> requestedMinCount() const { return mRequestedMin; }
    void setRequestedMinCount(std::optional<int> count) { set(mRequestedMin, count); }
    std::optional<int> requestedMaxCount() const { return mRequestedMax; }
    void setRequestedMaxCount(std::optional<int> count) { set(mRequestedMax, count); }

protected:
    void measureRow(bool vertical);
    void layOutRow(bool vertical, double width, double height);
    int countToMeasure(int count) const;

    template <class T>
    void set(T& member, T value) {
        if (member == value) return;
        member = value;
        invalidate();
    }

private:
    struct Share {  // what one element takes along the row
        Component* element;
        double size = 0, percent = 0, minimum = 0, maximum = 0;
    };
    static void divide(std::vector<Share>& shares, double room);

    double mGap = 6;
    base::Insets mPadding;
    Align mHorizontalAlign = Align::start, mVerticalAlign = Align::start;
    std::optional<int> mRequested, mRequestedMin, mRequestedMax;
};

}  // namespace stage
