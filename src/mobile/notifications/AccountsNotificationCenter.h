// Announces accounts that enter a margin call. It counts no rows.
#pragma once

#include "mobile/notifications/MarginCallAccounts.h"
#include "mobile/notifications/TableNotificationCenter.h"

namespace mobile {

class AccountsNotificationCenter final : public TableNotificationCenter {
public:
    AccountsNotificationCenter(net::ITradingSession& session, model::Table& accounts,
                               GlobalNotificationCenter& globalCenter)
        : TableNotificationCenter(session, accounts, globalCenter, {}) {}

    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& account) override;

private:
    MarginCallAccounts mMarginCallAccounts;
};

}  // namespace mobile
