// The accounts of a group, each bound to its positions and orders.
#pragma once

#include "model/account/Account.h"
#include "model/tables/Table.h"

namespace model {

// Rows are found by account id, and two may share one; only the first of them is bound to
// positions and orders.
class AccountsTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::Accounts;

    AccountsTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override { return std::make_shared<Account>(*this); }
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::string mapTransportColumnName(std::string_view name) const override;
    std::shared_ptr<IRowsFilter> createDefaultFilter() const override;
    // Belongs after a whole batch, since accounts merely note a changed sum until this call.
    void onAfterServerUpdate() override;

    // Searches row by row and returns the first match in table order.
    std::shared_ptr<Account> findAccount(std::string_view accountId) const;  // null for an empty id

protected:
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;

private:
    // May be repeated for an account; positions and orders already tied to it are skipped.
    void bind(const std::shared_ptr<Account>& account);
};

}  // namespace model
