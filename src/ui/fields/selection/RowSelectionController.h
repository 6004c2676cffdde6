// Offers the rows of a table in a combo box: the account to trade on, the position to close.
//
// Set the default rows before `initialize`. For several default rows, one joined entry represents them all. Removed
// rows leave the list at once; added rows appear at the next `refresh`.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "ui/contracts/BaseController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace base {
class ObservableList;
struct ListEvent;
}  // namespace base
namespace model {
class FXDataModel;
class IRowsFilter;
class ITableView;
}  // namespace model

namespace ui {

class IFXComboBox;

class RowSelectionController : public BaseController, public virtual IRowSelectionController {
public:
    // Entries are labelled with the text of that column, and sorted by it.
    RowSelectionController(std::shared_ptr<IFXComboBox> combo, model::FXDataModel& model, model::Table* table,
                           std::string labelColumn);
    ~RowSelectionController() override;

    void initialize() override;
    void finalize() override;

    model::Table* table() const override { return mTable; }
    model::RowRef row() const override;  // for the joined entry, its first row
    void setRow(model::RowRef row) override;
    std::vector<model::RowRef> rows() const override;
    void setRows(std::vector<model::RowRef> rows) override { mDefaultRows = std::move(rows); }
    bool useDefaultFilter() const override { return mUseDefaultFilter; }
    void setUseDefaultFilter(bool use) override { mUseDefaultFilter = use; }
    void refresh() override;  // does nothing before `initialize`
    void hold() override { closeView(); }
    void resume() override;
    base::Subscription addFilter(Filter filter) override;

    bool isDescending() const { return mDescending; }  // from "z" to "A"
    void setDescending(bool descending) { mDescending = descending; }

    virtual bool isRowVisible(const model::RowRef& row) const;

protected:
    IFXComboBox& combo() const { return *mCombo; }

private:
    struct FilterLink;
    class ViewFilter;

    void openView();
    void closeView();
    void fill(const std::vector<model::RowRef>& wanted);
    void listen();
    std::vector<base::ItemRef> listEntries() const;
    void joinEntries(const std::vector<base::ItemRef>& entries);
    void describeJoined();
    void rowsRemoved(const std::vector<base::ItemRef>& rows);
    void selectFirstInsteadOf(const model::RowRef& removed);

    const std::shared_ptr<IFXComboBox> mCombo;
    model::FXDataModel& mModel;
    model::Table* const mTable;
    const std::string mLabelColumn;
    bool mDescending = true, mUseDefaultFilter = true;
    std::shared_ptr<model::IRowsFilter> mDefaultFilter;
    std::vector<std::weak_ptr<FilterLink>> mFilters;
    std::shared_ptr<model::ITableView> mView;  // from `initialize` to `finalize`
    std::vector<model::RowRef> mDefaultRows;
    base::ItemRef mJoined;  // the entry that stands for several rows
    std::vector<model::RowRef> mJoinedRows;
    base::Subscription mComboChange, mRowsChange;
};

}  // namespace ui
