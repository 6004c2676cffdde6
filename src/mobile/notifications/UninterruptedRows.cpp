/*
 * Forwards the row changes of a table to one listener while the trading channel is up, and drops
 * them while it is down. When the channel fails, a complete table is kept as a snapshot. Once
 * channel and table are back, the snapshot is compared with the current rows and the differences
 * are sent as ordinary calls.
 */
#include "mobile/notifications/UninterruptedRows.h"

#include <utility>

#include "base/Convertor.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {

UninterruptedRows::UninterruptedRows(net::ITradingSession& session, model::Table& table,
                                     model::IRowsCollectionListener& listener)
    : mSession(session), mTable(table), mListener(listener) {
    mSubscriptions += session.subscribe(net::statusUpdate, [this](auto&) { onStatusChange(); });
    mSubscriptions += table.subscribe(model::tableStatusChange, [this](auto&) { onStatusChange(); });
    // Starting without a connection counts as an interruption with no snapshot, so the rows of
    // that first load are not reported.
    mIsInterrupted = session.tradingChannelStatus() != net::TransportStatus::Initialized;
    mSubscriptions += table.rows().subscribe(*this);
}

std::string UninterruptedRows::identityOf(const model::Row& row) {
    auto identity = row.getString(row.table().keyField());
    // A position that is closed in parts has a row for each part.
    if (row.table().type() == model::TableType::ClosedPositions)
        identity += " " + row.getString("lot") + " " +
                    base::Convertor::toDateTimeString(row.getDate("closeTime"), "YYYYMMDDJJNN");
    return identity;
}

void UninterruptedRows::onRowAdded(const model::RowRef& row) {
    if (!mIsInterrupted) mListener.onRowAdded(row);
}

void UninterruptedRows::onRowUpdate(const model::RowRef& row) {
    if (!mIsInterrupted) mListener.onRowUpdate(row);
}

void UninterruptedRows::onRowRemoved(const model::RowRef& row) {
    if (!mIsInterrupted) mListener.onRowRemoved(row);
}

void UninterruptedRows::onStatusChange() {
    const bool isComplete = mTable.status() == model::TableStatus::Ready;
    const bool isLoaded = model::isLoaded(mTable.status());
    if (mSession.tradingChannelStatus() != net::TransportStatus::Initialized) {
        // Only the first status change of an outage can take the snapshot; later ones find the
        // flag set and leave it alone.
        if (!std::exchange(mIsInterrupted, true) && isComplete) mBefore = rows();
    } else if (mIsInterrupted && isLoaded) {
        // Cleared before the report, so that changes that happen during it are forwarded.
        mIsInterrupted = false;
        if (const auto before = std::exchange(mBefore, std::nullopt)) reportDifferences(*before);
    }
}

UninterruptedRows::Rows UninterruptedRows::rows() const {
    Rows all;
    for (const auto& row : mTable.rows().all()) all.emplace(identityOf(*row), row);
    return all;
}

void UninterruptedRows::reportDifferences(const Rows& before) {
    const bool isComplete = mTable.status() == model::TableStatus::Ready;
    // A listener may destroy this object or change the table during a call, hence the watch and
    // the copy of the rows. With A and B before and B and C now, A is removed, B updated and C
    // added.
    const auto watch = mLifetime.watch();
    const auto now = rows();
    for (const auto& [identity, row] : before) {
        if (watch.expired()) return;
        // A table that is loaded but not Ready may still lack rows, so a missing one is not
        // reported as removed.
        if (isComplete && !now.contains(identity)) mListener.onRowRemoved(row);
    }
    for (const auto& [identity, row] : now) {
        if (watch.expired()) return;
        if (before.contains(identity))
            mListener.onRowUpdate(row);
        else
            mListener.onRowAdded(row);
    }
}

}  // namespace mobile
