// Elements from top to bottom. With a virtual layout the target makes only the rows in view;
// a row that hasn't been seen counts with the height of the first.
#pragma once

#include <map>

#include "stage/layouts/LinearLayout.h"

namespace stage {

enum class Corner { topLeft, topRight, bottomLeft, bottomRight, center };

class VerticalLayout : public LinearLayout {
public:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void scrollPositionChanged() override;
    void elementsChanged() override { mHeights.clear(); }

    // Subclasses with other row heights override these.
    virtual base::Rect elementBounds(std::size_t index) const;
    virtual double fractionInView(std::size_t index) const;  // of the row's height, 0 to 1
    virtual std::ptrdiff_t nearestRow(base::Point point, Corner corner = Corner::center) const;  // -1 without rows

    // The rows in view after the last pass; -1 for none.
    std::ptrdiff_t firstIndexInView() const { return mFirstInView; }
    std::ptrdiff_t lastIndexInView() const { return mLastInView; }

protected:
    void setIndexInView(std::ptrdiff_t first, std::ptrdiff_t last);
    int rowsToMeasure() const;  // by the requested counts

private:
    void layOutRowsInView(double width, double height);
    double rowTop(std::size_t index) const;
    std::size_t rowAt(double y) const;  // the number of rows when below them all

    std::map<std::size_t, double> mHeights;  // of seen rows that differ from the first
    double mTypicalHeight = 0;
    std::ptrdiff_t mFirstInView = -1, mLastInView = -1;
};

}  // namespace stage
