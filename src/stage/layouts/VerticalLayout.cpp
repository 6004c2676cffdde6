/*
 * Places rows in a column, either all of them through LinearLayout or, with a virtual layout, just
 * those in view. The virtual way works with estimates: mTypicalHeight is the height of row 0, and
 * mHeights holds the seen rows that differ from it. rowTop and rowAt turn these into positions and
 * back, so both must count heights and gaps alike. A pass lays out the visible rows, updates the
 * heights and records the range in view; scrolling asks the target for elements when it leaves
 * that range.
 */
#include "stage/layouts/VerticalLayout.h"

#include <algorithm>
#include <cmath>

#include "stage/Group.h"

namespace stage {

int VerticalLayout::rowsToMeasure() const { return countToMeasure(static_cast<int>(target()->elementCount())); }

// ---- where rows lie, as far as they have been seen

double VerticalLayout::rowTop(std::size_t index) const {
    // Starts as if all rows were typical, then corrects for the known ones above. With height 20,
    // gap 6, no padding and a row 1 of 50, row 3 lies at 3 * 26 + 30 = 108. The map is sorted, so
    // the loop can stop at the index.
    double top = padding().top + static_cast<double>(index) * (mTypicalHeight + gap());
    for (auto& [row, height] : mHeights) {
        if (row >= index) break;
        top += height - mTypicalHeight;
    }
    return top;
}

// The inverse of rowTop; a gap belongs to the row above it. It walks from one known height to the
// next and divides in between. With height 20, gap 6, no padding and a row 1 of 50, y = 90 passes
// row 1, whose successor starts at 82, and (90 - 82) / 26 adds 0, which gives row 2.
std::size_t VerticalLayout::rowAt(double y) const {
    const std::size_t count = target()->elementCount();
    const double step = mTypicalHeight + gap();
    double top = padding().top;  // of `next`
    std::size_t next = 0;
    const auto among = [&](std::size_t until) {  // rows of the typical height from `next` on
        // Avoids a division by zero while no height is known and the gap is 0, and a negative
        // quotient above the first row.
        if (step <= 0 || y < top) return next;
        return std::min(until, next + static_cast<std::size_t>((y - top) / step));
    };
    for (auto& [row, height] : mHeights) {
        const std::size_t found = among(row);
        if (found < row) return std::min(found, count);
        top += static_cast<double>(row - next) * step + height + gap();
        next = row + 1;
        if (y < top) return std::min(row, count);
    }
    return among(count);
}

base::Rect VerticalLayout::elementBounds(std::size_t index) const {
    if (!target() || index >= target()->elementCount()) return {};
    // A row that exists reports its real bounds; the estimate below is for virtual rows that
    // haven't been made.
    if (auto* row = target()->elementAt(index)) return {row->x(), row->y(), row->width(), row->height()};
    if (!useVirtualLayout()) return {};
    auto known = mHeights.find(index);
    const double width = target()->width() - padding().left - padding().right;
    return {padding().left, rowTop(index), width, known == mHeights.end() ? mTypicalHeight : known->second};
}

double VerticalLayout::fractionInView(std::size_t index) const {
    if (!target() || index >= target()->elementCount()) return 0;
    if (!target()->clipping()) return 1;
    const base::Rect row = elementBounds(index), view = target()->scrollRect();
    if (row.height <= 0) return row.y >= view.y && row.y <= view.bottom() ? 1 : 0;
    return std::max(0.0, std::min(view.bottom(), row.bottom()) - std::max(view.y, row.y)) / row.height;
}

std::ptrdiff_t VerticalLayout::nearestRow(base::Point point, Corner) const {
    const std::size_t count = target() ? target()->elementCount() : 0;
    std::ptrdiff_t nearest = -1;
    double best = 0;
    // rowAt gives the count below the last row, hence the clamp to a valid index.
    if (count > 0 && useVirtualLayout()) return static_cast<std::ptrdiff_t>(std::min(rowAt(point.y), count - 1));
    for (std::size_t i = 0; i < count; ++i) {
        const base::Rect row = elementBounds(i);
        const double distance = std::max({0.0, row.y - point.y, point.y - row.bottom()});
        if (nearest >= 0 && distance >= best) continue;
        nearest = static_cast<std::ptrdiff_t>(i);
        best = distance;
    }
    return nearest;
}

// ---- the pass

void VerticalLayout::measure() {
    if (!useVirtualLayout()) return measureRow(true);
    double width = 0;
    if (target()->elementCount() > 0) {
        // Row 0 is made just once to learn the typical height; later it is used only if it still
        // exists.
        if (auto* first = mTypicalHeight > 0 ? target()->elementAt(0) : target()->needElement(0)) {
            mTypicalHeight = first->preferredHeight();
            width = first->preferredWidth();
        } else {
            width = target()->measuredWidth() - padding().left - padding().right;  // the first row is out of view
        }
    }
    const int count = rowsToMeasure();
    // rowTop of the count includes a gap after the last row, which is taken off again.
    const double rows = count > 0 ? rowTop(static_cast<std::size_t>(count)) - gap() : padding().top;
    target()->setMeasured(std::ceil(width + padding().left + padding().right), std::ceil(rows + padding().bottom));
}

void VerticalLayout::updateDisplayList(double width, double height) {
    if (useVirtualLayout()) return layOutRowsInView(width, height);
    layOutRow(true, width, height);
    // Finds the range in view from the bounds just set, so it has to come after layOutRow.
    scrollPositionChanged();
}

void VerticalLayout::layOutRowsInView(double width, double height) {
    const std::size_t count = target()->elementCount();
    if (count == 0 || width <= 0 || height <= 0) {
        setIndexInView(-1, -1);
        if (count == 0)
            target()->setContentSize(padding().left + padding().right, padding().top + padding().bottom);
        return;
    }
    const double room = std::max(0.0, width - padding().left - padding().right);
    const double viewTop = std::max(0.0, target()->verticalScrollPosition());
    const std::size_t first = std::min(rowAt(viewTop), count - 1);
    double y = rowTop(first);
    std::size_t next = first;
    // At least one row is laid out, even if the top padding alone fills the view.
    for (; next < count && (y < viewTop + height || next == first); ++next) {
        auto* row = target()->needElement(next);
        if (!row) break;
        const double rowHeight = row->preferredHeight();
        // Row 0 sets the typical height before the comparison, so it never gets an entry of its
        // own. A row that has become typical loses its entry, or rowTop would correct for an
        // outdated height.
        if (next == 0) mTypicalHeight = rowHeight;
        if (rowHeight == mTypicalHeight)
            mHeights.erase(next);
        else
            mHeights[next] = rowHeight;
        const bool stretched = horizontalAlign() == Align::stretch;
        const double rowWidth = stretched             ? room
                                : row->percentWidth() ? room * std::min(*row->percentWidth(), 100.0) / 100
                                                      : row->preferredWidth();
        const double spare = horizontalAlign() == Align::center ? (room - rowWidth) / 2
                             : horizontalAlign() == Align::end  ? room - rowWidth
                                                                : 0;
        row->setLayoutBounds({padding().left + std::max(0.0, spare), y, rowWidth, rowHeight});
        y += rowHeight + gap();
    }
    setIndexInView(static_cast<std::ptrdiff_t>(first), static_cast<std::ptrdiff_t>(next) - 1);
    target()->setContentSize(std::ceil(width), std::ceil(rowTop(count) - gap() + padding().bottom));
}

void VerticalLayout::setIndexInView(std::ptrdiff_t first, std::ptrdiff_t last) {
    mFirstInView = first;
    mLastInView = last;
}

void VerticalLayout::scrollPositionChanged() {
    const std::size_t count = target()->elementCount();
    const base::Rect view = target()->scrollRect();
    if (count == 0 || view.height <= 0) return;
    if (useVirtualLayout()) {
        const std::size_t first = std::min(rowAt(std::max(0.0, view.y)), count - 1);
        // A row that starts exactly at the lower edge isn't in view: with height 20, gap 6 and no
        // padding, a bottom of 104 gives row 3, not 4.
        const std::size_t last = std::min(rowAt(std::max(0.0, view.bottom() - 0.0001)), count - 1);
        // Scrolling inside the range already laid out needs no new elements.
        if (static_cast<std::ptrdiff_t>(first) < mFirstInView || static_cast<std::ptrdiff_t>(last) > mLastInView ||
            mFirstInView < 0) {
            target()->elementsNeeded();
        }
        return;
    }
    std::ptrdiff_t first = -1, last = -1;
    for (std::size_t i = 0; i < count; ++i) {
        const base::Rect row = elementBounds(i);
        // Rows that merely touch an edge of the view don't count.
        if (row.bottom() <= view.y || row.y >= view.bottom()) continue;
        if (first < 0) first = static_cast<std::ptrdiff_t>(i);
        last = static_cast<std::ptrdiff_t>(i);
    }
    setIndexInView(first, last);
}

}  // namespace stage
