// Counts the new rows of one table that the trader has not looked at yet, and writes an alert for each of them. A
// reconnect makes no row new.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "mobile/notifications/UninterruptedRows.h"
#include "ui/lists/ListItemDetail.h"

namespace model {
class IRowsFilter;
}
namespace ui {
class IListItemLabelFormatter;
}

namespace mobile {

class GlobalNotificationCenter;

class TableNotificationCenter : public base::EventDispatcher, public model::IRowsCollectionListener {
public:
    static constexpr base::EventType<base::Event> change{"change"};  // of `unreadRows`

    // What an alert says about a new row: the details fill the placeholders of the text, in their order.
    struct Wording {
        std::string_view textId;
        std::shared_ptr<ui::IListItemLabelFormatter> labelFormatter;
        std::vector<ui::ListItemDetail> details;
    };

    // Listens to the table until it is destroyed. The session and the global centre must outlive it.
    TableNotificationCenter(net::ITradingSession& session, model::Table& table,
                            GlobalNotificationCenter& globalCenter, Wording wording);

    std::size_t unreadRows() const { return mUnread.size(); }
    void resetUnreadRows() { mUnread.clear(); }  // raises nothing

    void onRowAdded(const model::RowRef& row) override;
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef& row) override;

protected:
    GlobalNotificationCenter& globalCenter() const { return mGlobalCenter; }
    bool notificationsEnabled() const;        // false while the table is being loaded or the session reconnects
    void announce(const model::RowRef& row);  // writes the alert, if its account is shown; the row is not counted

private:
    bool isAnnounced(const model::Row& row) const;
    std::string describe(const model::RowRef& row) const;

    const std::shared_ptr<model::Table> mTable;
    GlobalNotificationCenter& mGlobalCenter;
    const Wording mWording;
    const std::shared_ptr<model::IRowsFilter> mFilter;
    std::set<std::string> mUnread;  // see `UninterruptedRows::identityOf`
    UninterruptedRows mRows;
};

}  // namespace mobile
