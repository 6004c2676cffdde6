// The interface of a MobileDataGrid's row, in addition to ItemRenderer: it lays out its cells by the grid's
// metrics.
#pragma once

#include <string_view>

namespace ui {

class GridMetrics;
class MobileDataGrid;

class IMobileGridRowRenderer {
public:
    virtual ~IMobileGridRowRenderer() = default;

    virtual void setGrid(MobileDataGrid& grid, GridMetrics& metrics) = 0;
    virtual void update(int code, std::string_view field = {}) = 0;  // a message of the screen to its own rows
};

}  // namespace ui
