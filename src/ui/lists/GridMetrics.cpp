#include "ui/lists/GridMetrics.h"

#include "stage/Events.h"

namespace ui {

GridMetrics::Column GridMetrics::column(int index) const {
    const auto found = mColumns.find(index);
    return found == mColumns.end() ? Column{} : found->second;
}

void GridMetrics::set(double totalWidth, std::map<int, Column> columns) {
    if (mTotalWidth == totalWidth && mColumns == columns) return;
    mTotalWidth = totalWidth;
    mColumns = std::move(columns);
    dispatch(base::Event(stage::change));
}

}  // namespace ui
