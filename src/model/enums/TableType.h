// The kind of a table. Its server name, key field and rows follow from the table class of that kind.
#pragma once

#include <optional>
#include <string_view>

namespace model {

enum class TableType {
    Offers,
    OpenPositions,
    ClosedPositions,
    Orders,
    Summary,
    SummaryECN,
    Messages,
    Accounts,
    OCOOrders,
    LeverageProfiles,
    ECNOrders,
    Actions
};

std::string_view typeName(TableType type);
std::optional<TableType> tableTypeFromString(std::string_view name);

}  // namespace model
