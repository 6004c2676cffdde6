// Makes the tables of a group: the one place that knows every table class.
#pragma once

#include <functional>
#include <memory>

#include "model/enums/TableType.h"

namespace model {

class FXDataModel;
class Table;
class TableGroup;

// Returns null for a kind that the group does not have. Tests pass a factory of plain tables.
using TableFactory = std::function<std::shared_ptr<Table>(TableType, TableGroup&, FXDataModel&)>;

std::shared_ptr<Table> createTradingTable(TableType type, TableGroup& group, FXDataModel& model);

}  // namespace model
