#include "ui/controls/GridLayout.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "ui/controls/GridContainer.h"
#include "ui/controls/ImageSeparator.h"

namespace ui {

namespace {

// For each cell of the row, with the first of its columns.
template <class Call>
void forEachCell(const GridRowLayout& row, const Call& call) {
    std::size_t column = 0;
    for (const auto& item : row.items) {
        call(item, column);
        column += static_cast<std::size_t>(std::max(1, item.colSpan));
    }
}

double gaps(double gap, std::size_t count) { return count > 1 ? gap * static_cast<double>(count - 1) : 0; }

// Where something of this size lies between the two paddings.
double offset(stage::Align align, double room, double before, double after, double size) {
    if (align == stage::Align::end) return room - after - size;
    if (align == stage::Align::center) return before + std::floor((room - before - after - size) / 2 + 0.5);
    return before;
}

}  // namespace

void GridLayout::setConstraints(std::optional<GridLayoutInfo> constraints) {
    mConstraints = std::move(constraints);
    if (!target()) return;
    target()->invalidateSize();
    target()->invalidateDisplay();
}

// ---- measuring

stage::Component* GridLayout::getComponent(std::string_view id) const {
    if (id.empty()) return nullptr;
    for (std::size_t i = 0; i < target()->elementCount(); ++i) {
        if (auto* element = target()->elementAt(i); element && element->id() == id) return element;
    }
    return nullptr;
}

stage::Component* GridLayout::visibleComponent(std::string_view id) const {
    auto* component = getComponent(id);
    return component && component->visible() ? component : nullptr;
}

double GridLayout::cellWidth(const GridItemLayout& item) const {
    const auto* component = visibleComponent(item.componentId);
    return item.padding.left + item.padding.right + (component ? component->preferredWidth() : 0);
}

double GridLayout::rowHeight(const GridRowLayout& row) const {
    double height = 0;
    for (const auto& item : row.items) {
        if (const auto* component = visibleComponent(item.componentId))
            height = std::max(height, component->preferredHeight() + item.padding.top + item.padding.bottom);
    }
    return height;
}

void GridLayout::measure() {
    if (!mConstraints) return;
    const auto& grid = *mConstraints;
    std::vector<double> positions;  // by the cells' places in their rows, whatever they span
    double width = 0, height = grid.padding.top + grid.padding.bottom + gaps(grid.verticalGap, grid.rows.size());
    for (const auto& row : grid.rows) {
        if (positions.size() < row.items.size()) positions.resize(row.items.size());
        double rowWidth = row.padding.left + row.padding.right + gaps(grid.horizontalGap, row.items.size());
        for (std::size_t i = 0; i < row.items.size(); ++i) {
            if (visibleComponent(row.items[i].componentId)) {
                const double cell = cellWidth(row.items[i]);
                positions[i] = std::max(positions[i], cell);
                rowWidth += cell;
            } else {
                rowWidth += positions[i];
            }
        }
        width = std::max(width, rowWidth);
        height += rowHeight(row) + row.padding.top + row.padding.bottom;
    }
    target()->setMeasured(width + grid.padding.left + grid.padding.right, height);
}

// ---- placing

GridLayout::Sizes GridLayout::naturalSizes() const {
    Sizes sizes;
    for (const auto& row : mConstraints->rows) {
        sizes.rowHeights.push_back(rowHeight(row));
        forEachCell(row, [&](const GridItemLayout& item, std::size_t column) {
            const std::size_t end = column + static_cast<std::size_t>(std::max(1, item.colSpan));
            if (sizes.columns.size() < end) sizes.columns.resize(end);
            if (item.colSpan <= 1) sizes.columns[column] = std::max(sizes.columns[column], cellWidth(item));
        });
    }
    return sizes;
}

void GridLayout::widenColumns(std::vector<double>& columns, double room) const {
    double total = std::accumulate(columns.begin(), columns.end(), 0.0);
    for (const auto& row : mConstraints->rows) {
        if (!row.percentWidth) continue;
        const double wanted =
            std::floor(room * *row.percentWidth / 100) - gaps(mConstraints->horizontalGap, row.items.size());
        double slack = wanted - total;
        forEachCell(row, [&](const GridItemLayout& item, std::size_t column) {
            if (slack <= 0 || item.colSpan > 1 || !item.percentWidth) return;
            const double share = std::floor(wanted * *item.percentWidth / 100);
            const double growth = std::clamp(share - columns[column], 0.0, slack);
            columns[column] += growth;
            total += growth;
            slack -= growth;
        });
    }
}

void GridLayout::placeRow(const GridRowLayout& row, const std::vector<double>& columns, double y,
                          double height) const {
    double x = mConstraints->padding.left;
    forEachCell(row, [&](const GridItemLayout& item, std::size_t column) {
        const auto span = static_cast<std::size_t>(std::max(1, item.colSpan));
        const auto first = columns.begin() + static_cast<std::ptrdiff_t>(column);
        const double width = std::accumulate(first, first + static_cast<std::ptrdiff_t>(span), 0.0) +
                             gaps(mConstraints->horizontalGap, span);
        if (auto* component = getComponent(item.componentId)) {
            const auto& padding = item.padding;
            const double left =
                offset(item.horizontalAlign, width, padding.left, padding.right, component->preferredWidth());
            const double top =
                offset(item.verticalAlign, height, padding.top, padding.bottom, component->preferredHeight());
            component->setLayoutBounds({x + left, y + top, std::max(0.0, width - padding.left - padding.right),
                                        component->preferredHeight()});
        }
        x += width + mConstraints->horizontalGap;
    });
}

void GridLayout::updateDisplayList(double width, double height) {
    if (!mConstraints) return;
    const auto& grid = *mConstraints;
    const double room = width - grid.padding.left - grid.padding.right;
    auto sizes = naturalSizes();
    widenColumns(sizes.columns, room);

    const auto* container = dynamic_cast<GridContainer*>(target());
    auto image =
        container ? container->rowImages().begin() : std::vector<std::shared_ptr<ImageSeparator>>::const_iterator();
    double y = grid.padding.top;
    for (std::size_t i = 0; i < grid.rows.size(); ++i) {
        const auto& row = grid.rows[i];
        if (row.hasBackground && container && image != container->rowImages().end()) {
            (*image)->setLayoutBounds({grid.padding.left, y, room, (*image)->preferredHeight()});
            ++image;
        }
        if (sizes.rowHeights[i] == 0) continue;
        y += row.padding.top;
        placeRow(row, sizes.columns, y, sizes.rowHeights[i]);
        y += sizes.rowHeights[i] + grid.verticalGap + row.padding.bottom;
    }
    target()->setContentSize(width, height);
}

}  // namespace ui
