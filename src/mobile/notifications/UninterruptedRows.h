// Reports the row changes of a table as if the session had never lost its connection.
//
// A reconnect can empty the tables and fill them again with new row objects. Meanwhile the listener gets no calls.
// Once the table is complete again, it is told what has really been added, changed or removed.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {
class Table;
}
namespace net {
class ITradingSession;
}

namespace mobile {

class UninterruptedRows final : private model::IRowsCollectionListener {
public:
    // All of them must outlive it.
    UninterruptedRows(net::ITradingSession& session, model::Table& table, model::IRowsCollectionListener& listener);

    // Equal for the two objects that stand for one row before and after a reconnect.
    static std::string identityOf(const model::Row& row);

private:
    using Rows = std::map<std::string, model::RowRef>;

    void onRowAdded(const model::RowRef& row) override;
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef& row) override;

    void onStatusChange();
    Rows rows() const;
    void reportDifferences(const Rows& before);

    net::ITradingSession& mSession;
    model::Table& mTable;
    model::IRowsCollectionListener& mListener;
    bool mIsInterrupted = false;
    std::optional<Rows> mBefore;  // the interruption; none if the table was not complete then
    base::Subscriptions mSubscriptions;
    base::Lifetime mLifetime;
};

}  // namespace mobile
