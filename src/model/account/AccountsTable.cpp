/*
 * Fills account rows from the server's XML and ties each account to the positions and orders that
 * carry its id. Adding a row leads to bind(), which walks the group's other tables; removing one
 * binds a remaining row with the same id, if there is one. A changed row is recalculated at once,
 * while changes of the profit and loss sum wait in the accounts until onAfterServerUpdate
 * announces them.
 */
#include "model/account/AccountsTable.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/account/DefaultAccountsFilter.h"
#include "model/order/ClosedPosition.h"
#include "model/order/OpenPosition.h"
#include "model/order/Order.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

// The names must match those in Account's field list, through which values are read by name. The
// live columns are those that move with the profit and loss of open positions; balance and used
// margin change only with server data.
constexpr ColumnDesc accountColumns[] = {
    {"accountId", RowDataType::STRING},
    {"balance", RowDataType::MONEY, {.hasTotal = true}},
    {"equity", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"dayPL", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"usdMr", RowDataType::MONEY, {.hasTotal = true}},
    {"usblMr", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"usblMrPercentage", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"usdMr3", RowDataType::MONEY, {.hasTotal = true}},
    {"usblMr3", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"usblMr3Percentage", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"grossPL", RowDataType::MONEY, {.isLive = true, .hasTotal = true}},
    {"mc", RowDataType::STRING},
    {"hedging", RowDataType::STRING},
    {"kind", RowDataType::STRING},
    {"leverageProfileId", RowDataType::STRING},
    {"ownerLoginId", RowDataType::STRING},
    // Nobody shows these as texts.
    {"accountEquity", RowDataType::STRING, {.isLive = true, .hasTotal = true}},
    {"accountUsblMrg", RowDataType::STRING, {.isLive = true, .hasTotal = true}},
};

// Transport names that differ from the column names. The comparison is exact, so the lower case
// matters.
constexpr struct {
    std::string_view transportName, name;
} accountColumnNames[] = {{"usedmargin", "usdMr"}, {"usablemargin", "usblMr"}, {"#usblmr%", "usblMrPercentage"},
                          {"margincall", "mc"},    {"usblmr3", "usblMr3"},     {"usblmr3%", "usblMr3Percentage"},
                          {"usdmr3", "usdMr3"}};

// Calls `use` for each row of a table that names the account; a row without an account id names none.
// A listener of the binding may remove any of them.
template <class Kind, class Use>
void forRowsOfAccount(const Table* table, const Account& account, Use use) {
    if (!table || account.accountId().empty()) return;
    // Iterates over a copy, which keeps the rows alive and the loop valid when a listener changes
    // the table.
    for (auto& row : std::vector(table->rows().all())) {
        auto dependent = std::static_pointer_cast<Kind>(row);
        // Once the account itself has left the table, no further rows may be tied to it.
        if (!account.isInTable()) return;
        if (dependent->isInTable() && dependent->accountId() == account.accountId()) use(dependent);
    }
}

}  // namespace

AccountsTable::AccountsTable(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "ACCT", model) {
    setKeyField("accountId");
    addColumns(accountColumns);
}

bool AccountsTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    auto text = [&](std::string_view name) -> const std::string& { return element.attribute(name); };
    auto integer = [&](std::string_view name) { return base::lenientInt(text(name)); };
    auto real = [&](std::string_view name) { return base::lenientNumber(text(name)); };
    auto& account = static_cast<Account&>(*row);
    account.setAccountId(text("AccountId"));
    account.setAccountName(text("AccountName"));
    account.setBalance(real("Balance"));
    account.setTraderName(text("TraderName"));
    account.setBaseUnitSize(integer("BaseUnitSize"));
    account.setUsdMr(real("UsedMargin"));
    account.setMc(text("MarginCallFlag"));
    account.setM2mEquity(real("M2MEquity"));
    account.setNontradableEquity(real("NonTradableEquity"));
    account.setAmountLimit(integer("AmountLimit"));
    account.setHedging(text("Hedging"));
    account.setKind(text("Kind"));
    account.setLeverageProfileId(text("LeverageProfileId"));
    // Without a margin type the three margin fields keep their values, which for a new account are
    // percent, 1 and 1.
    if (text("MarginType").empty()) return true;
    account.setMarginReqType(text("MarginType"));
    account.setMarginReq(real("MarginReq"));
    account.setMarginReqEntry(real("MarginReqEntry"));
    return true;
}

// Gives null for a row that is not an Account. The copy belongs to the target table and starts
// without positions or orders.
RowRef AccountsTable::cloneRow(const RowRef& row, Table& target) const {
    auto source = std::dynamic_pointer_cast<Account>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<Account>(target);
    copy->copyServerData(*source);
    return copy;
}

std::string AccountsTable::mapTransportColumnName(std::string_view name) const {
    // "usedmargin" becomes "usdMr"; a name not listed, such as "balance", comes back unchanged.
    auto found = std::ranges::find(accountColumnNames, name, [](auto& column) { return column.transportName; });
    return std::string(found == std::end(accountColumnNames) ? name : found->name);
}

std::shared_ptr<IRowsFilter> AccountsTable::createDefaultFilter() const {
    return std::make_shared<DefaultAccountsFilter>();
}

std::shared_ptr<Account> AccountsTable::findAccount(std::string_view accountId) const {
    if (accountId.empty()) return nullptr;
    for (auto& row : rows().all()) {
        auto account = std::static_pointer_cast<Account>(row);
        if (account->accountId() == accountId) return account;
    }
    return nullptr;
}

// Of two rows with one id the first is used; the other takes over when the first is removed.
void AccountsTable::onRowAdded(const RowRef& row) {
    auto account = std::static_pointer_cast<Account>(row);
    // The row must already be in rows() to be found. A later duplicate finds the earlier row
    // instead and stays unbound, as does an account without an id.
    if (findAccount(account->accountId()) == account) bind(account);
}

void AccountsTable::onRowRemoved(const RowRef& row) {
    // Relies on the removed row being out of rows() already, or it could find itself. If the later
    // duplicate was removed, the first is found again, and bind() passes over the rows it already
    // holds.
    if (auto twin = findAccount(static_cast<Account&>(*row).accountId())) bind(twin);
}

void AccountsTable::bind(const std::shared_ptr<Account>& account) {
    forRowsOfAccount<OpenPosition>(group().openPositions(), *account, [&](auto& position) {
        // Keeps a repeated bind() from listing a position twice.
        if (position->account() == account) return;
        // The list comes first: an account with no listed trades forces its sum to 0, so an amount
        // added before this would be lost.
        account->trades().add(position);
        position->setAccount(account);
    });
    forRowsOfAccount<Order>(group().orders(), *account, [&](auto& order) {
        if (order->account() == account) return;
        account->orders().add(order);
        order->setAccount(account);
    });
    // Closed positions get only the account's unit size, with no link in either direction, so
    // setting it again does no harm.
    forRowsOfAccount<ClosedPosition>(group().closedPositions(), *account,
                                     [&](auto& position) { position->setBaseUnitSize(account->baseUnitSize()); });
}

// New balance or margin values change equity and usable margin even when no position has moved.
void AccountsTable::onRowChanged(const RowRef& row) { static_cast<Account&>(*row).recalc(); }

void AccountsTable::onAfterServerUpdate() {
    // Accounts whose sum was not touched stay silent. The copy allows listeners to add or remove
    // accounts meanwhile.
    for (auto& row : std::vector(rows().all())) static_cast<Account&>(*row).processUpdates();
}

}  // namespace model
