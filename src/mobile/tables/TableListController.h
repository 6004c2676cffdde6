// The base of every list that shows a model table: it binds the table's shared view to a DetailedList.
//
// Its screen creates it with the list and registers it as a sub-controller. When the trader selects another
// account, the screen may finalize it and create another one for the same list. A subclass defines how its table
// looks:
//
//     createDetails, createItemLayout, createLabelFormatter, getItemStyle   the texts of a row
//     setupSorting, createDefaultSort                                       the order of the rows
//     setupTotalFields, createHeaderController                              footer and header
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "mobile/screens/IFXItemListController.h"
#include "mobile/tables/TableViewControllerBase.h"
#include "ui/lists/ListItemDetail.h"

namespace ui {
class DetailedList;
class DetailedListHeader;
class IListItemLabelFormatter;
class IListItemLayout;
class SymbolAmountFormatter;
class TableUpDownController;
}  // namespace ui

namespace mobile {

class RowListHeaderController;
class TableListSortingController;

class TableListController : public TableViewControllerBase, public virtual IFXItemListController {
public:
    TableListController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list);
    ~TableListController() override;

    using TableViewControllerBase::table;

    void initialize() override;
    void finalize() override;

    // Null if the row has been removed from the table meanwhile.
    base::ItemRef selectedItem() const override;
    void setSelectedItem(base::ItemRef item) override;

    ui::DetailedList& listControl() const { return *mList; }
    static std::string amountColumnTitle();  // as amounts are shown at the moment

protected:
    virtual void setupSorting(TableListSortingController&) {}
    virtual std::vector<ui::ListItemDetail> createDetails() const = 0;
    virtual std::shared_ptr<ui::IListItemLayout> createItemLayout() const = 0;
    virtual std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const;
    virtual std::string_view getItemStyle(const base::ItemRef&, int /*fieldId*/) { return {}; }
    virtual std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header);

    // ---- the footer; a cell for each total field
    // The field name of the cell that holds the footer's caption.
    static constexpr std::string_view totalCaption = "_total";
    virtual void setupTotalFields() {}  // calls `addTotalField` for each cell
    void addTotalField(std::string_view dataField, int fieldId = 0);
    virtual void updateTotalRow();
    virtual std::string getTotalField(const base::ItemRef& totalRow, const ui::ListItemDetail& detail) const;

    virtual void onRowSelectionChange();
    void onCollectionChange(base::ListEvent& change) override;
    Sort createSort() override;

    // For `createRows`: a controller that tracks the last direction of values, without timed flashing.
    std::shared_ptr<ui::TableUpDownController> createFlashController() const;

    const std::shared_ptr<ui::IListItemLabelFormatter>& labelFormatter() const { return mLabelFormatter; }
    const std::shared_ptr<ui::SymbolAmountFormatter>& amountFormatter() const { return mAmountFormatter; }

private:
    void onSortingChange();

    const std::shared_ptr<ui::DetailedList> mList;
    std::vector<ui::ListItemDetail> mTotalFields;
    base::ItemRef mSelected;
    std::shared_ptr<ui::IListItemLabelFormatter> mLabelFormatter;
    std::shared_ptr<ui::SymbolAmountFormatter> mAmountFormatter;
    std::shared_ptr<TableListSortingController> mSorting;
    std::shared_ptr<RowListHeaderController> mHeaderController;
    bool mTotalsDeclared = false;
    base::Subscription mSelection, mResize, mRest, mHeaderChange, mSortingChange;
};

}  // namespace mobile
