/*
 * Adds an alert with the account's name to the global list when an account update begins a margin
 * call.
 */
#include "mobile/notifications/AccountsNotificationCenter.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/GlobalNotificationCenter.h"

namespace mobile {

void AccountsNotificationCenter::onRowUpdate(const model::RowRef& account) {
    // enters also updates its memory, so it must see each update.
    if (!mMarginCallAccounts.enters(*account)) return;
    globalCenter().add(
        base::localizedText(config::ViewResourceId::LbMarginCallAction, {account->getString("accountName")}));
}

}  // namespace mobile
