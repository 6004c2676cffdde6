/*
 * Places rows by a table of running sums, so that finding a row is a binary search and only rows
 * in view are requested. setRowHeights fills the table; measure reports its total,
 * updateDisplayList places the visible rows and records the first and last of them, and
 * scrollPositionChanged compares the view with that record to see whether others are needed.
 * Without heights, or without virtual layout, the passes go to VerticalLayout.
 */
#include "ui/lists/AdvancedListLayout.h"

#include <algorithm>
#include <cmath>

#include "stage/Group.h"

namespace ui {

AdvancedListLayout::AdvancedListLayout() {
    setGap(0);
    setHorizontalAlign(stage::Align::stretch);
    setRequestedMinCount(1);
}

void AdvancedListLayout::setRowHeights(const std::vector<double>& heights) {
    mTops.assign(1, 0);
    // One entry more than there are rows: heights 50, 30, 30 give 0, 50, 80, 110.
    for (const double height : heights) mTops.push_back(mTops.back() + height);
    mHasHeights = true;
    invalidate();
}

void AdvancedListLayout::clearRowHeights() {
    if (!std::exchange(mHasHeights, false)) return;
    mTops.assign(1, 0);
    invalidate();
}

// ---- where rows lie

double AdvancedListLayout::getItemY(std::size_t index) const {
    // An index past the end gives the end of the last row, which getItemBottom needs for that row.
    return padding().top + mTops[std::min(index, rowCount())];
}

std::ptrdiff_t AdvancedListLayout::getItemAtY(double y) const {
    if (rowCount() == 0) return -1;
    y = std::max(0.0, y - padding().top);
    // The last row that starts at or above y: with tops 0, 50, 80, 110, y 49 gives row 0 and y 50
    // gives row 1.
    const auto row = std::ranges::upper_bound(mTops, y) - mTops.begin() - 1;
    if (static_cast<std::size_t>(row) < rowCount()) return row;
    const double last = mTops.back() - mTops[rowCount() - 1];
    // Below the rows it counts on in steps of the last height: with the tops above, y 175 lies 65
    // past the end, two steps of 30, so 3 + 2 = 5. A last row without height cannot be a step and
    // gives -1.
    return last > 0 ? row + static_cast<std::ptrdiff_t>((y - mTops.back()) / last) : -1;
}

base::Rect AdvancedListLayout::elementBounds(std::size_t index) const {
    if (!isActive()) return VerticalLayout::elementBounds(index);
    constexpr double anyWidth = 71;
    return {0, getItemY(index), anyWidth, getItemBottom(index) - getItemY(index)};
}

std::ptrdiff_t AdvancedListLayout::nearestRow(base::Point point, stage::Corner corner) const {
    if (!isActive()) return VerticalLayout::nearestRow(point, corner);
    if (!target() || rowCount() == 0) return -1;
    const auto last = static_cast<std::ptrdiff_t>(rowCount()) - 1;
    const auto found = getItemAtY(point.y);
    // Both -1 and an index past the end mean the last row here.
    const auto row = found < 0 ? last : std::min(found, last);
    const auto top = [&](std::ptrdiff_t index) { return getItemY(static_cast<std::size_t>(index)); };
    const bool bottoms = corner == stage::Corner::bottomLeft || corner == stage::Corner::bottomRight;
    const bool tops = corner == stage::Corner::topLeft || corner == stage::Corner::topRight;
    // For a bottom corner the nearest lower edge counts: in a row from 50 to 80, y 60 is closer to
    // 50, where the row before ends. Top corners do the same with upper edges, so y 70 goes to the
    // next row.
    if (bottoms && row > 0 && std::abs(top(row) - point.y) < std::abs(top(row + 1) - point.y)) return row - 1;
    if (tops && row < last && std::abs(top(row + 1) - point.y) < std::abs(top(row) - point.y)) return row + 1;
    return row;
}

// ---- the pass

void AdvancedListLayout::measure() {
    if (!isActive()) return VerticalLayout::measure();
    const double height = std::ceil(mTops.back() + padding().top + padding().bottom);
    target()->setMeasured(target()->measuredWidth(), height, target()->measuredMinWidth(), height);
}

void AdvancedListLayout::updateDisplayList(double width, double height) {
    if (!isActive()) return VerticalLayout::updateDisplayList(width, height);
    // Elements and heights arrive separately and may differ in number; the smaller count keeps
    // both lookups in range.
    const std::size_t count = std::min(target()->elementCount(), rowCount());
    const double sides = padding().left + padding().right;
    if (count == 0 || width <= 0 || height <= 0) {
        setIndexInView(-1, -1);
        if (count == 0) target()->setContentSize(std::ceil(sides), std::ceil(padding().top + padding().bottom));
        return;
    }
    const double rowWidth = std::max(0.0, width - sides);
    const double bottom = target()->verticalScrollPosition() + height;
    const auto first = getItemAtY(target()->verticalScrollPosition());
    // No row found means starting at the end, so the loop places nothing.
    std::size_t next = first < 0 ? count : static_cast<std::size_t>(first);
    for (; next < count && getItemY(next) < bottom; ++next) {
        auto* row = target()->needElement(next);
        if (!row) break;
        row->setLayoutBounds({padding().left, getItemY(next), rowWidth, getItemBottom(next) - getItemY(next)});
    }
    // Nothing was placed; -1 makes the next scrollPositionChanged ask for elements again.
    if (first < 0 || next <= static_cast<std::size_t>(first))
        setIndexInView(-1, -1);
    else
        setIndexInView(first, static_cast<std::ptrdiff_t>(next) - 1);
    target()->setContentSize(std::ceil(rowWidth + sides),
                             std::ceil(padding().top + mTops.back() + padding().bottom));
}

void AdvancedListLayout::scrollPositionChanged() {
    if (!isActive()) return VerticalLayout::scrollPositionChanged();
    const auto view = target()->scrollRect();
    if (rowCount() == 0 || view.height <= 0) return;
    const auto last = static_cast<std::ptrdiff_t>(rowCount()) - 1;
    // A row that starts exactly at the lower edge is not in view, which agrees with the strict
    // comparison in updateDisplayList: an edge at 80 must find the row that ends there.
    const auto lowest = getItemAtY(view.bottom() - 0.0001);
    const bool above = getItemAtY(view.y)<firstIndexInView(), below = (lowest < 0 ? last : std::min(lowest, last))>
    lastIndexInView();
    if (above || below || firstIndexInView() < 0) target()->elementsNeeded();
}

}  // namespace ui
