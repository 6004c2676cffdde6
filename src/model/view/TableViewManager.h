// Creates the views of all tables, and keeps one shared view of each table for screens that need none of their own.
//
// The caller must return a view: a shared one through `releaseSharedView`, any other through `removeView`.
#pragma once

#include <memory>
#include <vector>

#include "model/enums/TableType.h"

namespace base {
class Loop;
}

namespace model {

class IRowsFilter;
class ITableView;
class Table;
class TableView;

class TableViewManager {
public:
    explicit TableViewManager(base::Loop& loop);
    ~TableViewManager();

    std::shared_ptr<ITableView> createView(Table& table, std::shared_ptr<IRowsFilter> filter, bool withTotalRow);
    std::shared_ptr<ITableView> createDefaultView(Table& table, bool withTotalRow = false);
    void removeView(const std::shared_ptr<ITableView>& view);

    std::shared_ptr<ITableView> getSharedView(Table& table);
    void releaseSharedView(const std::shared_ptr<ITableView>& view);

    void suspendUpdates();
    void resumeUpdates();
    void update(TableType type);  // applies the filters of all views of this kind again, in every group

private:
    struct SharedView {
        const Table* table;
        std::shared_ptr<ITableView> view;
        int references;
    };

    base::Loop& mLoop;
    std::vector<std::shared_ptr<TableView>> mViews;
    std::vector<SharedView> mSharedViews;
};

}  // namespace model
