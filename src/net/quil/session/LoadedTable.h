// The table that a command loads, so that its status can follow the command.
#pragma once

#include <optional>
#include <string>

#include "model/enums/TableType.h"

namespace model {
class ITradingCommand;
}

namespace net::quil {

struct LoadedTable {
    model::TableType type;
    std::optional<std::string> accountId;  // none for all accounts

    static std::optional<LoadedTable> of(const model::ITradingCommand& command);  // none for most commands
};

}  // namespace net::quil
