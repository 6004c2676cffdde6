// Several titled grids one below the other. The screen that shows them supplies the row: a DataGridWidget that is
// an IDataGridWidgetItemRenderer.
#pragma once

#include "stage/controls/List.h"
#include "ui/lists/ButtonList.h"
#include "ui/lists/MobileDataGridColumn.h"

namespace ui {

class DataGridWidgetList;

class IDataGridWidgetItemRenderer {
public:
    virtual ~IDataGridWidgetItemRenderer() = default;

    virtual void setOwnerList(DataGridWidgetList& list) = 0;
};

class DataGridWidgetList final : public stage::List {
public:
    // Shared by its widgets, which read them through their owner list.
    std::vector<ButtonDescription> widgetButtons;
    int columnCount = 0;
    std::shared_ptr<base::ObservableList> rows;
    CellTextFunction widgetLabelFunction, widgetStyleFunction;

    void enableButtons(bool enabled);  // of all its grids, also of those to come

    void updateRenderer(stage::ItemRenderer& renderer, std::size_t index, const base::ItemRef& item) override;

private:
    bool mButtonsEnabled = true;
};

}  // namespace ui
