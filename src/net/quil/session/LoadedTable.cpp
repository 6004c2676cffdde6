#include "net/quil/session/LoadedTable.h"

#include <algorithm>
#include <array>

#include "model/commands/ITradingCommand.h"
#include "net/quil/trading/CommandId.h"
#include "net/quil/trading/TradingRequest.h"

namespace net::quil {

namespace {

using model::TableType;

struct LoadingCommand {
    std::int32_t id;
    TableType table;
    bool ofAccount = false;
};
constexpr std::array loadingCommands{LoadingCommand{CommandId::GetClosedTrades, TableType::ClosedPositions},
                                     LoadingCommand{CommandId::GetOffers, TableType::Offers},
                                     LoadingCommand{CommandId::GetInstruments, TableType::Offers},
                                     LoadingCommand{CommandId::GetOrders, TableType::Orders},
                                     LoadingCommand{CommandId::GetOrdersByAccount, TableType::Orders, true},
                                     LoadingCommand{CommandId::GetTrades, TableType::OpenPositions},
                                     LoadingCommand{CommandId::GetTradesByAccount, TableType::OpenPositions, true}};

}  // namespace

std::optional<LoadedTable> LoadedTable::of(const model::ITradingCommand& command) {
    const auto request = std::dynamic_pointer_cast<TradingRequest>(command.request());
    if (!request) return std::nullopt;
    const auto found = std::ranges::find(loadingCommands, request->commandId(), &LoadingCommand::id);
    if (found == loadingCommands.end()) return std::nullopt;
    return LoadedTable{found->table, found->ofAccount ? request->getParameter("AcctID") : std::nullopt};
}

}  // namespace net::quil
