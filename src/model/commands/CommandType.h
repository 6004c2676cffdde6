// The kinds of trading command.
#pragma once

#include <string_view>

namespace model {

enum class CommandType {
    Private,  // a session's own: login, loading, pings
    OpenTrade,
    CloseTrade,
    CreateStopLimit,
    ChangeOrder,
    DeleteOrder,
    CreateEntry,
    AddToOCO,
    RemoveFromOCO,
    CreateNetCloseOrder,
    CreateNetEntryOrder,
    ChangePassword,
    ChangeSubscription,
    AcceptOrder,
    SendMessage
};

std::string_view code(CommandType type);

}  // namespace model
