// The rows of a MobileDataGrid. Each layout pass begins with the places of the columns.
#pragma once

#include <memory>

#include "stage/controls/List.h"
#include "ui/lists/GridMetrics.h"

namespace ui {

class MobileDataGrid;

class MobileGridContent final : public stage::List {
public:
    MobileGridContent() { addStyleType("MobileGridContent"); }

    void setGrid(MobileDataGrid* grid) { mGrid = grid; }
    const std::shared_ptr<GridMetrics>& metrics() const { return mMetrics; }
    stage::DataGroup* dataGroup() const { return mDataGroup.get(); }

    std::string itemToLabel(const base::ItemRef&) const override { return ""; }  // rows draw their cells
    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

protected:
    void updateDisplayList(double width, double height) override;

private:
    void arrangeColumns(double width);

    MobileDataGrid* mGrid = nullptr;
    std::shared_ptr<GridMetrics> mMetrics = std::make_shared<GridMetrics>();
};

}  // namespace ui
