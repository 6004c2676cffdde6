// Which table a command loads, so that the table can say how far that has come.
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
