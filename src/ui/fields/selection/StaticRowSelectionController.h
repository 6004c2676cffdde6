// Holds a fixed row, or several, for a dialog without a choice, and tells when the last of them leaves its table.
#pragma once

#include "model/rows/IRowsCollectionListener.h"
#include "ui/contracts/BaseController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

class StaticRowSelectionController : public BaseController,
                                     public virtual IRowSelectionController,
                                     private model::IRowsCollectionListener {
public:
    explicit StaticRowSelectionController(model::RowRef row = {});
    void finalize() override;

    model::Table* table() const override { return mTable.get(); }  // that of the row set last
    model::RowRef row() const override { return mRows.empty() ? nullptr : mRows.front(); }
    void setRow(model::RowRef row) override;  // watches its table; dispatches no event
    std::vector<model::RowRef> rows() const override { return mRows; }
    void setRows(std::vector<model::RowRef> rows) override { mRows = std::move(rows); }  // of the same table
    bool useDefaultFilter() const override { return true; }
    void setUseDefaultFilter(bool) override {}
    void refresh() override {}
    void hold() override;
    void resume() override;
    base::Subscription addFilter(Filter) override { return {}; }

private:
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef& row) override;
    void watch(std::shared_ptr<model::Table> table);

    std::shared_ptr<model::Table> mTable;
    std::vector<model::RowRef> mRows;
    base::Subscription mChanges;
};

}  // namespace ui
