// The row that represents a contingency group of orders, such as an OCO group.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "model/commands/ContingencyType.h"
#include "model/rows/IRowsGroup.h"

namespace model {

class OCOOrder final : public Row, public IRowsGroup {
public:
    using Row::Row;

    const RowFields& fields() const override;
    void unlink() override { mChildRows.abandon(); }

    std::int32_t groupId() const override { return mOcoBulkId; }
    RowsCollection& childRows() override { return mChildRows; }
    const RowsCollection& members() const { return mChildRows; }  // in the order in which they joined

    std::int32_t ocoBulkId() const { return mOcoBulkId; }
    void setOcoBulkId(std::int32_t id) { mOcoBulkId = id; }
    // Of the order that formed the group
    const std::string& accountId() const { return mAccountId; }
    void setAccountId(std::string_view id) { mAccountId = id; }
    const std::string& accountName() const { return mAccountName; }
    void setAccountName(std::string_view name) { mAccountName = name; }
    std::int32_t contingencyType() const { return mContingencyType; }
    void setContingencyType(std::int32_t type) { mContingencyType = type; }

private:
    std::int32_t mOcoBulkId = 0;
    std::int32_t mContingencyType = ContingencyType::OCO;
    std::string mAccountId;
    std::string mAccountName;
    RowsCollection mChildRows;
};

}  // namespace model
