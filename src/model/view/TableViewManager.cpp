#include "model/view/TableViewManager.h"

#include <algorithm>

#include "base/Loop.h"
#include "model/view/OCOTableView.h"

namespace model {

TableViewManager::TableViewManager(base::Loop& loop) : mLoop(loop) {}

TableViewManager::~TableViewManager() {
    for (auto& view : mViews) view->remove();  // a screen may hold one a little longer
}

std::shared_ptr<ITableView> TableViewManager::createView(Table& table, std::shared_ptr<IRowsFilter> filter,
                                                         bool withTotalRow) {
    auto view = table.type() == TableType::OCOOrders
                    ? std::make_shared<OCOTableView>(table, std::move(filter), withTotalRow, mLoop)
                    : std::make_shared<TableView>(table, std::move(filter), withTotalRow, mLoop);
    mViews.push_back(view);
    return view;
}

std::shared_ptr<ITableView> TableViewManager::createDefaultView(Table& table, bool withTotalRow) {
    return createView(table, table.createDefaultFilter(), withTotalRow);
}

void TableViewManager::removeView(const std::shared_ptr<ITableView>& view) {
    auto found = std::ranges::find(mViews, view);
    if (found == mViews.end()) return;
    auto kept = std::move(*found);
    mViews.erase(found);
    kept->remove();
    mLoop.defer([kept] {});  // it may have been given back from inside one of its own notices
}

std::shared_ptr<ITableView> TableViewManager::getSharedView(Table& table) {
    auto entry = std::ranges::find(mSharedViews, &table, &SharedView::table);
    if (entry == mSharedViews.end()) {
        auto view = createDefaultView(table);
        entry = mSharedViews.insert(mSharedViews.end(), {&table, std::move(view), 0});
    }
    ++entry->references;
    return entry->view;
}

void TableViewManager::releaseSharedView(const std::shared_ptr<ITableView>& view) {
    auto entry = std::ranges::find(mSharedViews, view, &SharedView::view);
    if (entry == mSharedViews.end() || --entry->references > 0) return;
    auto kept = std::move(entry->view);
    mSharedViews.erase(entry);
    removeView(kept);
}

void TableViewManager::suspendUpdates() {
    for (auto& view : std::vector(mViews)) view->suspendUpdates();
}

void TableViewManager::resumeUpdates() {
    for (auto& view : std::vector(mViews)) view->resumeUpdates();
}

void TableViewManager::update(TableType type) {
    for (auto& view : std::vector(mViews)) {
        if (view->type() == type) view->update();
    }
}

}  // namespace model
