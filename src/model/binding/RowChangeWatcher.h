// Follows one row for a screen: calls back when the table announces the row, or only when one of its fields has
// changed, or writes the field's text somewhere.
//
//     mWatcher = RowChangeWatcher::watchRow(offer, [this] { updateDefaults(); });
//
// It does not follow a selection: for another row, create another watcher. Destroying it stops it, also from inside
// its own callback.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/Subscription.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {

class RowChangeWatcher : public IRowsCollectionListener, public std::enable_shared_from_this<RowChangeWatcher> {
public:
    using Handler = std::function<void()>;
    using Setter = std::function<void(const std::string&)>;

    // Gives the setter the field's display text, now and after each change.
    static std::shared_ptr<RowChangeWatcher> bindProperty(Setter setter, const RowRef& row, std::string_view field);
    static std::shared_ptr<RowChangeWatcher> watch(const RowRef& row, std::string_view field, Handler handler);
    static std::shared_ptr<RowChangeWatcher> watchRow(const RowRef& row, Handler handler);

    void reset(const RowRef& row);  // from now on follows this row
    void unwatch();
    bool isWatching() const { return mRow != nullptr; }
    base::Value getValue() const;  // of the tracked field

    void onRowAdded(const RowRef&) override {}
    void onRowUpdate(const RowRef& row) override;
    void onRowRemoved(const RowRef&) override {}  // removal triggers no callback

protected:
    explicit RowChangeWatcher(std::string_view field) : mField(field) {}

    const std::string& field() const { return mField; }
    const RowRef& row() const { return mRow; }

    virtual void onTrackedFieldChanged() {}
    virtual void validateTrackedField();

private:
    RowRef mRow;
    const std::string mField;  // empty for the whole row
    base::Value mLastValue;
    base::Subscription mChanges;
};

}  // namespace model
