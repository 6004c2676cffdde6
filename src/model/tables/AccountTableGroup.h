// The tables as one account sees them: its positions and orders, and all instruments.
#pragma once

#include "model/tables/TableGroup.h"

namespace model {

class AccountTableGroup final : public TableGroup {
public:
    AccountTableGroup(std::string_view accountId, FXDataModel& model)
        : TableGroup(TYPE_ACCOUNT, model), mAccountId(accountId) {}

    const std::string& accountId() const { return mAccountId; }
    bool isRowIncluded(const Row& row) const override;

private:
    const std::string mAccountId;
};

}  // namespace model
