// Instruments, accounts, positions and orders, put into their tables in whatever order a test wants.
#pragma once

#include <initializer_list>
#include <utility>

#include "model/account/AccountsTable.h"
#include "model/offer/OfferFixture.h"
#include "model/order/ClosedPositionsTable.h"
#include "model/order/OCOOrderTable.h"
#include "model/order/OpenPositionsTable.h"
#include "model/order/OrdersTable.h"
#include "model/order/SummariesTable.h"

namespace model {

using Fields = std::initializer_list<std::pair<std::string_view, base::Value>>;

// Gives tests short ways to create, add and change rows of the main table group. Field lists are
// views of temporary arrays that end with the calling statement, so the helpers use them at once
// and keep nothing.
class TradingFixture : public OfferFixture {
protected:
    // The expected amounts rest on this unit: 3000 lots count as 3.
    TradingFixture() { model.calculationSettings().setBaseUnitSize(1000); }

    template <class T>
    T& table() const {
        return *model.mainGroup().get<T>();
    }

    // A row that nobody added yet; `put` also adds it.
    static RowRef make(Table& table, Fields fields) {
        auto row = table.createRow();
        for (auto& [name, value] : fields) row->setObject(name, value);
        return row;
    }
    // The cast is unchecked, so Kind must be the row type that TableKind creates. The result is
    // the very row that was added, and tests can watch it change.
    template <class Kind, class TableKind>
    std::shared_ptr<Kind> put(Fields fields) const {
        auto row = make(table<TableKind>(), fields);
        table<TableKind>().addRow(row);
        return std::static_pointer_cast<Kind>(row);
    }
    auto putAccount(Fields fields) const { return put<Account, AccountsTable>(fields); }
    auto putPosition(Fields fields) const { return put<OpenPosition, OpenPositionsTable>(fields); }
    auto putClosed(Fields fields) const { return put<ClosedPosition, ClosedPositionsTable>(fields); }
    auto putOrder(Fields fields) const { return put<Order, OrdersTable>(fields); }

    // The row must belong to a table. The fields are written between one start and one finish, so
    // several of them arrive as a single update.
    static void change(const RowRef& row, Fields fields) {
        row->table().startRowUpdate(row);
        for (auto& [name, value] : fields) row->setObject(name, value);
        row->table().finishRowUpdate(row);
    }

    // Looks the row up at each call, because a summary goes away with its last position.
    std::shared_ptr<Summary> summary(const OfferRef& offer) const {
        return std::static_pointer_cast<Summary>(table<SummariesTable>().findRow("offerId", offer->offerId()));
    }
};

}  // namespace model
