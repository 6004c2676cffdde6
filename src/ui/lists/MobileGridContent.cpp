#include "ui/lists/MobileGridContent.h"

#include <cmath>

#include "ui/lists/IMobileGridRowRenderer.h"
#include "ui/lists/MobileDataGrid.h"

namespace ui {

void MobileGridContent::updateRenderer(stage::ItemRenderer& renderer, std::size_t index,
                                       const base::ItemRef& item) {
    List::updateRenderer(renderer, index, item);
    auto* row = dynamic_cast<IMobileGridRowRenderer*>(&renderer);
    if (row && mGrid) row->setGrid(*mGrid, *mMetrics);
}

void MobileGridContent::updateDisplayList(double width, double height) {
    arrangeColumns(width);
    List::updateDisplayList(width, height);
}

// Invisible columns have no place: their heads don't show, and no tap is theirs.
void MobileGridContent::arrangeColumns(double width) {
    const auto columns = mGrid ? mGrid->columns() : MobileDataGridColumns();
    double percents = 0, rest = width;
    for (const auto& each : columns) {
        if (!each->visible()) continue;
        percents += each->percentWidth.value_or(0);
        if (!each->percentWidth) rest -= each->width().value_or(0);
    }
    std::map<int, GridMetrics::Column> places;
    double x = 0;
    for (std::size_t i = 0; i < columns.size(); ++i) {
        const auto& column = *columns[i];
        if (!column.visible()) continue;
        const bool shares = column.percentWidth && percents > 0;
        const double own =
            std::floor((shares ? *column.percentWidth * rest / percents : column.width().value_or(0)) + 0.5);
        places[static_cast<int>(i)] = {x, own};
        x += own;
    }
    mMetrics->set(width, std::move(places));
}

}  // namespace ui
