// Holds the shared view of one model table while a screen shows it, and keeps its rows in order.
//
// All screens of a table share one view: the order that was set last is the order that each of them shows. It
// raises FXChangeEvent when rows came or went, not when their fields changed.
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
    static constexpr int UPDATE_PERIOD = 1000;  // milliseconds: changed rows are told this often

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
    // The view keeps the order when this controller is gone: it must own all that it needs.
    using Sort = base::ObservableList::Less;

    virtual void createRows();
    virtual Sort createSort() { return createDefaultSort(); }
    virtual Sort createDefaultSort() { return nullptr; }  // none: the rows stay as they are
    virtual void onCollectionChange(base::ListEvent& change);
    void sortRows();

    model::FXDataModel& dataModel() const { return mDataModel; }
    model::Table& table() const { return *mTable; }

private:
    model::FXDataModel& mDataModel;
    const std::shared_ptr<model::Table> mTable;
    std::shared_ptr<model::ITableView> mTableView;
    bool mResting = false;  // the view waits for this controller
    base::Subscription mChanges;
};

}  // namespace mobile
