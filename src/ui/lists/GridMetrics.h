// The column positions of a grid, shared by its header and rows. Dispatches "change" when they move.
#pragma once

#include <map>
#include <vector>

#include "base/EventDispatcher.h"

namespace ui {

class GridMetrics final : public base::EventDispatcher {
public:
    struct Column {
        double position = 0, width = 0;
        friend bool operator==(const Column&, const Column&) = default;
    };

    double totalWidth() const { return mTotalWidth; }
    Column column(int index) const;  // at 0 and without width where it is invisible
    void set(double totalWidth, std::map<int, Column> columns);
    const std::map<int, Column>& columns() const { return mColumns; }  // by index: the visible ones

private:
    double mTotalWidth = 0;
    std::map<int, Column> mColumns;
};

}  // namespace ui
