// Follows one row of a table that is shown on its own, and requests a redraw at most once per period.
//
// With a table view it uses the view's events, which are batched already. A removed row keeps being shown; a new
// row with the same key replaces it, such as after a reconnect.
#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <string>

#include "base/Timer.h"
#include "mobile/tables/RowViewControllerBase.h"
#include "model/rows/IRowsCollectionListener.h"

namespace base {
class ObservableList;
struct ListEvent;
}  // namespace base
namespace model {
class ITableView;
class Table;
}  // namespace model

namespace mobile {

class SingleRowViewController : public RowViewControllerBase, public model::IRowsCollectionListener {
public:
    using Milliseconds = std::chrono::milliseconds;

    SingleRowViewController() = default;  // for a row that is given
    SingleRowViewController(model::Table& table, std::string keyField, std::string keyValue);

    const model::RowRef& row() const { return mRow; }
    virtual void setRow(model::RowRef row);
    const std::shared_ptr<model::ITableView>& tableView() const { return mTableView; }
    void setTableView(std::shared_ptr<model::ITableView> view) {
        mTableView = std::move(view);
    }  // call it before `initialize`
    Milliseconds updatePeriod() const { return mPeriod; }
    void setUpdatePeriod(Milliseconds period);  // 0: each change at once

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;
    void update() { updateContent(); }

    void onRowAdded(const model::RowRef& row) override;
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef& row) override;

protected:
    void scheduleUpdateContent();
    virtual void updateContent() {}

private:
    void follow();
    void unfollow();
    void startTimer();
    void viewChanged(base::ListEvent& change);
    bool isSuccessor(const model::RowRef& row) const;

    std::shared_ptr<model::Table> mTable;
    const std::string mKeyField, mKeyValue;
    model::RowRef mRow;
    std::shared_ptr<model::ITableView> mTableView;
    Milliseconds mPeriod{1000};
    std::optional<base::Timer> mTimer;
    bool mUpdateRequired = false, mRowRemoved = false, mActive = true;
    base::Subscription mViewChange, mRowChange;
};

}  // namespace mobile
