// The base of every list that shows a model table: it binds the table's shared view to a DetailedList.
//
// Its screen creates it with the list and registers it as a sub-controller. When the trader selects another
// account, the screen may finalize it and create another one for the same list. A subclass defines how its table
// looks:
//
//     its columns                                                           heads, sorting and totals
//     createDetails, createItemLayout, createLabelFormatter, getItemStyle   the texts of a row
//     setupSorting, createDefaultSort                                       the order of the rows
//     createHeaderController                                                what can be chosen in the heads
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "mobile/screens/IFXItemListController.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/ListFormats.h"
#include "mobile/tables/TableViewControllerBase.h"
#include "ui/lists/ListItemDetail.h"

namespace ui {
class DetailedList;
class DetailedListHeader;
class IListItemLabelFormatter;
class IListItemLayout;
class TableUpDownController;
}  // namespace ui

namespace mobile {

class RowListHeaderController;
class TableListSortingController;

class TableListController : public TableViewControllerBase, public virtual IFXItemListController {
public:
    TableListController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list,
                        std::vector<Column> columns);
    ~TableListController() override;

    using TableViewControllerBase::table;

    // Before it is initialized. Without them it takes those that the trader has chosen.
    void setFormats(ListFormats formats) { mFormats = std::move(formats); }

    void initialize() override;
    void finalize() override;

    // Null if the row has been removed from the table meanwhile.
    base::ItemRef selectedItem() const override;
    void setSelectedItem(base::ItemRef item) override;

    ui::DetailedList& listControl() const { return *mList; }

protected:
    const std::vector<Column>& columns() const { return mColumns; }
    ListFormats formats() const { return mFormats ? *mFormats : ListFormats::chosen(); }
    virtual void setupSorting(TableListSortingController&) {}  // where the trader's choice is stored
    // The field whose values the column shows, and by which it sorts. In some columns the trader chooses it.
    virtual std::string_view shownField(const Column& column) const { return column.field; }
    virtual std::vector<ui::ListItemDetail> createDetails() const = 0;
    virtual std::shared_ptr<ui::IListItemLayout> createItemLayout() const = 0;
    virtual std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const;
    virtual std::string_view getItemStyle(const base::ItemRef&, int /*fieldId*/) { return {}; }
    virtual std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header);

    void updateTotalRow();
    virtual void onRowSelectionChange();
    void onCollectionChange(base::ListEvent& change) override;
    Sort createSort() override;

    // For `createRows`: a controller that tracks the last direction of values, without timed flashing.
    std::shared_ptr<ui::TableUpDownController> createFlashController() const;

    const std::shared_ptr<ui::IListItemLabelFormatter>& labelFormatter() const { return mLabelFormatter; }
    const std::shared_ptr<ui::SymbolAmountFormatter>& amountFormatter() const { return mAmountFormatter; }

private:
    bool hasTotals() const;
    std::string formatTotal(const base::ItemRef& totalRow, const Column& column) const;
    void onSortingChange();
    void onHeaderChange();

    const std::shared_ptr<ui::DetailedList> mList;
    const std::vector<Column> mColumns;
    std::optional<ListFormats> mFormats;
    base::ItemRef mSelected;
    std::shared_ptr<ui::IListItemLabelFormatter> mLabelFormatter;
    std::shared_ptr<ui::SymbolAmountFormatter> mAmountFormatter;
    std::shared_ptr<TableListSortingController> mSorting;
    std::shared_ptr<RowListHeaderController> mHeaderController;
    base::Subscription mSelection, mResize, mRest, mHeaderChange, mSortingChange;
};

}  // namespace mobile
