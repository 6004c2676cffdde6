/*
 * Gives each kind of table its text name and finds the kind by that name, using the enum's number
 * as the array index.
 */
#include "model/enums/TableType.h"

#include <algorithm>
#include <array>

namespace model {

namespace {
// In the order of the members.
constexpr std::array<std::string_view, 12> tableTypeNames{
    "offers",   "openPositions", "closedPositions", "orders",           "summary",   "ecn_summary",
    "messages", "accounts",      "ocoOrders",       "leverageProfiles", "ecnOrders", "actions"};
}  // namespace

// A member added to the enum without a name here would make this read past the array's end.
std::string_view typeName(TableType type) { return tableTypeNames[static_cast<std::size_t>(type)]; }

std::optional<TableType> tableTypeFromString(std::string_view name) {
    auto found = std::ranges::find(tableTypeNames, name);
    if (found == tableTypeNames.end()) return std::nullopt;
    return static_cast<TableType>(found - tableTypeNames.begin());
}

}  // namespace model
