/*
 * Keeps the unread rows of a table as a set of identities and turns rows into alert texts.
 * UninterruptedRows passes the table's changes to the row methods, which subclasses can extend. An
 * added row that passes isAnnounced() is counted, signalled with a change event and then described
 * for the global centre.
 */
#include "mobile/notifications/TableNotificationCenter.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/tables/RowDescription.h"
#include "model/tables/Table.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace mobile {

// mRows comes last because it receives this object as its listener: the members that its calls use
// already exist, and it is destroyed before them.
TableNotificationCenter::TableNotificationCenter(net::ITradingSession& session, model::Table& table,
                                                 GlobalNotificationCenter& globalCenter, Wording wording)
    : mTable(table.shared_from_this()),
      mGlobalCenter(globalCenter),
      mWording(std::move(wording)),
      mFilter(table.createDefaultFilter()),
      mRows(session, table, *this) {}

bool TableNotificationCenter::notificationsEnabled() const {
    return mGlobalCenter.isConnected() && isLoaded(mTable->status());
}

void TableNotificationCenter::onRowAdded(const model::RowRef& row) {
    if (!isAnnounced(*row)) return;
    mUnread.insert(UninterruptedRows::identityOf(*row));
    dispatch(base::Event(change));
    announce(row);
}

bool TableNotificationCenter::isAnnounced(const model::Row& row) const {
    return notificationsEnabled() && (!mFilter || mFilter->isRowVisible(row));
}

// Checks again because subclasses also call this directly, for updates. An empty text writes no
// alert.
void TableNotificationCenter::announce(const model::RowRef& row) {
    if (!isAnnounced(*row)) return;
    if (auto text = describe(row); !text.empty()) mGlobalCenter.add(std::move(text));
}

void TableNotificationCenter::onRowRemoved(const model::RowRef& row) {
    // A row that was not counted, or was reset since, erases nothing and raises no event.
    if (mUnread.erase(UninterruptedRows::identityOf(*row)) > 0) dispatch(base::Event(change));
}

std::string TableNotificationCenter::describe(const model::RowRef& row) const {
    using Text = config::ViewResourceId;
    mWording.labelFormatter->cacheValues(row);
    std::vector<std::string> values;
    // One value is added for each detail, in the same order, so the placeholders and the details
    // must line up.
    for (const auto& detail : mWording.details) {
        if (detail.dataField == "isBuy")
            values.push_back(base::localizedText(row->getBoolean("isBuy") ? Text::LbBought : Text::LbSold));
        else if (detail.dataField == "amountK")
            values.push_back(amountWithUnit(*row));
        else
            values.push_back(mWording.labelFormatter->format(row, detail));
    }
    return base::localizedText(mWording.textId, values);
}

}  // namespace mobile
