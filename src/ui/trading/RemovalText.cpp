/*
 * Decides whether a row has really vanished from the account data, and chooses the sentence that
 * explains it. isMissing looks the row up by key in the main group's table, and isGone adds a
 * stricter demand on the state of that table. removalText chooses by the kind of table and, for
 * orders, by whether the order was executed.
 */
#include "ui/trading/RemovalText.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/order/Order.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "ui/trading/ExecutionCheck.h"

namespace ui {

using Text = config::CommonMessageResourceId;

namespace {

// Execution is tested first, so an executed stop order reads as executed and not as a stop that is
// gone.
std::string_view orderRemovalText(const model::Order& order) {
    if (isExecuted(order)) return "MsgOrderExecuted";
    if (!order.isStopLimitOrder()) return Text::MsgOrderClosed;
    return order.isStopOrder() ? "MsgStopGone" : "MsgLimitGone";
}

}  // namespace

// The tables of a single account end when another one is selected. The main group has the rows of all accounts. A
// new login empties all tables, that of the accounts too, before it loads them.
bool isMissing(const model::RowRef& row) {
    const auto& group = row->table().dataModel().mainGroup();
    const auto& table = *group.getTable(row->table().type());
    const auto& key = table.keyField();
    // With no accounts a missing row proves nothing, as the tables may just have been emptied by a
    // login.
    const bool hasAccounts = group.getTable(model::TableType::Accounts)->rowCount() > 0 ||
                             table.status() == model::TableStatus::Incomplete;  // they may be unreadable, too
    return isLoaded(table.status()) && hasAccounts && !table.findRow(key, row->getObject(key));
}

bool isGone(const model::RowRef& row) {
    const auto& table = *row->table().dataModel().mainGroup().getTable(row->table().type());
    // An Incomplete table may lack a row that the server still has, so it is not enough here. With
    // Ready, isMissing also needs at least one account row.
    return table.status() == model::TableStatus::Ready && isMissing(row);
}

bool isOrderOrPosition(const model::Table& table) {
    return table.type() == model::TableType::Orders || table.type() == model::TableType::OpenPositions;
}

std::string ticketsOf(const std::vector<model::RowRef>& positions) {
    std::string tickets;
    // Positions 101 and 102 give "101, 102"; an empty list gives an empty text.
    for (const auto& position : positions)
        tickets += (tickets.empty() ? "" : ", ") + position->getString("tradeId");
    return tickets;
}

std::string removalText(const model::Row& row) {
    switch (row.table().type()) {
        case model::TableType::OpenPositions:
            return base::localizedText(Text::MsgTradeClosed);
        case model::TableType::Orders:
            // The cast to a reference throws std::bad_cast if a row of the orders table is not an
            // Order.
            return base::localizedText(orderRemovalText(dynamic_cast<const model::Order&>(row)));
        case model::TableType::Summary:
            return base::localizedText(Text::MsgCloseByOpenZeroAmount);
        case model::TableType::Offers:
            return base::localizedText("MsgOrderSymbolGone", {row.getString("currency")});
        default:
            return {};
    }
}

}  // namespace ui
