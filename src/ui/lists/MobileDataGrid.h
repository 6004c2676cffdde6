// A touch grid: column heads over a scrolling list of rows whose cells line up with them. The screen supplies the
// row class (IMobileGridRowRenderer).
#pragma once

#include <array>
#include <memory>
#include <string>

#include "base/Event.h"
#include "stage/SkinnableComponent.h"
#include "ui/lists/MobileDataGridColumn.h"
#include "ui/lists/MobileDataGridHeader.h"
#include "ui/lists/MobileGridContent.h"

namespace ui {

struct DataGridEvent : base::Event {
    static const base::EventType<DataGridEvent> ITEM_CLICK;

    DataGridEvent(base::ItemRef item, std::string dataField)
        : Event(ITEM_CLICK), item(std::move(item)), dataField(std::move(dataField)) {}

    base::ItemRef item;
    std::string dataField;  // of the column; empty beside all columns
};
inline constexpr base::EventType<DataGridEvent> DataGridEvent::ITEM_CLICK{"mobileGridItemClick"};

class MobileDataGrid final : public stage::SkinnableComponent {
public:
    MobileDataGrid() { addStyleType("MobileDataGrid"); }

    const MobileDataGridColumns& columns() const { return mColumns; }
    void setColumns(MobileDataGridColumns columns);
    void setDataProvider(std::shared_ptr<base::ObservableList> data);
    void setItemRenderer(stage::Factory factory);
    void setVisibleRowsCount(int count);  // for how many rows it wants room; 0: as it was

    // For the rows; the grid itself does not use these.
    CellTextFunction labelFunction, styleFunction;
    bool selectable = true;
    enum class RowSkin { normal, odd, even, selected };
    stage::Factory rowSkin(RowSkin kind);  // from the grid's styles, read once

    MobileDataGridHeader* header() const { return mHeader.get(); }  // null until it is displayed

    // Passes a message on to the row of an item, or to all rows that exist.
    void updateItem(const base::ItemRef& item, int code, std::string_view field = {});
    void updateItems(int code, std::string_view field = {});

protected:
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

private:
    void showColumns();
    void applyVisibleRowsCount();
    void clicked(stage::PointerEvent& event);

    stage::SkinPart<MobileGridContent> mContent{*this, "gridContent", stage::Required};
    stage::SkinPart<MobileDataGridHeader> mHeader{*this, "header", stage::Optional};
    MobileDataGridColumns mColumns;
    std::shared_ptr<base::ObservableList> mData;
    stage::Factory mItemRenderer;
    std::array<stage::Factory, 4> mRowSkins;
    int mVisibleRows = 0;
    base::Subscription mClick, mContentReady;
};

}  // namespace ui
