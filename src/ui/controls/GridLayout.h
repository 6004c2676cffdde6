// Places components in rows and columns as its constraints say. A row without anything visible takes no room.
#pragma once

#include <string_view>

#include "stage/Layout.h"
#include "ui/controls/GridLayoutInfo.h"

namespace ui {

class GridLayout final : public stage::Layout {
public:
    const std::optional<GridLayoutInfo>& constraints() const { return mConstraints; }  // none: nothing is placed
    void setConstraints(std::optional<GridLayoutInfo> constraints);

    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    struct Sizes {
        std::vector<double> columns;     // widths
        std::vector<double> rowHeights;  // without the rows' own paddings; 0 for a row with nothing to see
    };

    stage::Component* getComponent(std::string_view id) const;  // the first child of that id
    stage::Component* visibleComponent(std::string_view id) const;
    double cellWidth(const GridItemLayout& item) const;
    double rowHeight(const GridRowLayout& row) const;
    Sizes naturalSizes() const;
    void widenColumns(std::vector<double>& columns, double room) const;
    void placeRow(const GridRowLayout& row, const std::vector<double>& columns, double y, double height) const;

    std::optional<GridLayoutInfo> mConstraints;
};

}  // namespace ui
