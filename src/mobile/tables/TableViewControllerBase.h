// Holds the shared view of one model table while a screen shows it, and keeps its rows in order.
//
// All screens of a table share one view, so all show the order that was set last. It dispatches FXChangeEvent when
// rows are added or removed, but not when their fields change.
#pragma once

#include <memory>

#include "base/ObservableList.h"
#include "mobile/tables/RowViewControllerBase.h"

namespace model {
class FXDataModel;
class ITableView;
class Table;
}  // namespace model

namespace mobile {

class TableViewControllerBase : public RowViewControllerBase {
public:
    static constexpr int UPDATE_PERIOD = 1000;  // milliseconds between notifications of changed rows

    // The model must outlive it.
    TableViewControllerBase(model::FXDataModel& dataModel, model::Table& table);

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

    // Both null before `initialize` and after `finalize`.
    std::shared_ptr<base::ObservableList> rows() const;
    const std::shared_ptr<model::ITableView>& tableView() const { return mTableView; }

protected:
    // The view keeps the function after this controller is destroyed, so it must own everything it uses.
    using Sort = base::ObservableList::Less;

    virtual void createRows();
    virtual Sort createSort() { return createDefaultSort(); }
    virtual Sort createDefaultSort() { return nullptr; }  // an empty function leaves the rows unsorted
    virtual void onCollectionChange(base::ListEvent& change);
    void sortRows();

    model::FXDataModel& dataModel() const { return mDataModel; }
    model::Table& table() const { return *mTable; }

private:
    model::FXDataModel& mDataModel;
    const std::shared_ptr<model::Table> mTable;
    std::shared_ptr<model::ITableView> mTableView;
    bool mResting = false;  // this controller has suspended the view
    base::Subscription mChanges;
};

}  // namespace mobile
