// The rows of an AdvancedList from top to bottom. Where the list knows the height of every row, no row is measured,
// and the place of each follows from the heights alone; else it is a vertical layout like any other.
#pragma once

#include <vector>

#include "stage/layouts/VerticalLayout.h"

namespace ui {

class AdvancedListLayout final : public stage::VerticalLayout {
public:
    AdvancedListLayout();  // rows over the full width, without gaps

    void setRowHeights(const std::vector<double>& heights);  // one for each row; set again after each change
    void clearRowHeights();

    double getItemY(std::size_t index) const;
    double getItemBottom(std::size_t index) const { return getItemY(index + 1); }
    // For a point above all rows the first index, below all rows an index past the end; -1 if there are no rows.
    std::ptrdiff_t getItemAtY(double y) const;

    void measure() override;
    void updateDisplayList(double width, double height) override;
    void scrollPositionChanged() override;
    base::Rect elementBounds(std::size_t index) const override;
    std::ptrdiff_t nearestRow(base::Point point, stage::Corner corner = stage::Corner::center) const override;

private:
    bool isActive() const { return useVirtualLayout() && mHasHeights; }
    std::size_t rowCount() const { return mTops.size() - 1; }

    std::vector<double> mTops{0};  // of each row, and the end of the last one; without the padding
    bool mHasHeights = false;
};

}  // namespace ui
