/*
 * Rows of the closed position, open position, account and order tables pass only if their
 * "accountId" text equals the group's; others always pass.
 */
#include "model/tables/AccountTableGroup.h"

namespace model {

bool AccountTableGroup::isRowIncluded(const Row& row) const {
    switch (row.table().type()) {
        case TableType::ClosedPositions:
        case TableType::OpenPositions:
        case TableType::Accounts:
        case TableType::Orders:
            return row.getString("accountId") == mAccountId;
        default:
            return true;
    }
}

}  // namespace model
