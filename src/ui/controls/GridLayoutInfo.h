// How a GridLayout places its components, by their ids. Columns are shared by all rows.
//
//     GridLayoutInfo{.horizontalGap = 10, .rows = {
//         {.items = {{.componentId = "loginLabel"}, {.componentId = "loginEdit", .percentWidth = 100}},
//          .percentWidth = 100},
//     }};
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/drawing/Geometry.h"
#include "stage/layouts/LinearLayout.h"

namespace ui {

struct GridItemLayout {
    std::string componentId;  // empty for an empty cell
    int colSpan = 1;
    stage::Align horizontalAlign = stage::Align::start;
    stage::Align verticalAlign = stage::Align::center;
    base::Insets padding;                // around the component
    std::optional<double> percentWidth;  // of its row: what the column should reach, in a row with a percent width
};

struct GridRowLayout {
    std::vector<GridItemLayout> items;
    bool hasBackground = true;
    base::Insets padding;                // left and right count in the measured width only
    std::optional<double> percentWidth;  // of the grid: its columns may grow so far
};

struct GridLayoutInfo {
    double horizontalGap = 0, verticalGap = 0;
    base::Insets padding;
    std::vector<GridRowLayout> rows;
};

}  // namespace ui
