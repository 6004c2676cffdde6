// Whether a row that is missing from a table is really gone. A reconnect empties all tables and loads them again,
// and a server can send what nobody can read.
#pragma once

#include <algorithm>
#include <array>
#include <chrono>

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace ui {

inline bool isReconnecting(const net::ITradingSession& session) {
    return session.tradingChannelStatus() == net::TransportStatus::Reconnecting;
}

// One event at the broker, such as a margin call, changes several rows, and some servers send a message for each.
// So judge the rows as a whole this long after the first change.
inline constexpr std::chrono::milliseconds serverUpdateDuration{100};

// Ask before telling the trader that an order, a position or a symbol that was just removed does not exist any
// more. The tables are empty also after a reconnect that the server has refused.
inline bool isTableCurrent(const net::ITradingSession& session, const model::Table& table) {
    return session.tradingChannelStatus() == net::TransportStatus::Initialized && isLoaded(table.status());
}

// Ask before telling that something is merely not there.
inline bool isTableComplete(const net::ITradingSession& session, const model::Table& table) {
    return isTableCurrent(session, table) && table.status() == model::TableStatus::Ready;
}

// The same for all tables that show what became of a command.
inline bool areRowsCurrent(net::ITradingSession& session) {
    const auto& model = session.dataModel();
    return std::ranges::all_of(std::array{model.orders(), model.openPositions(), model.closedPositions()},
                               [&](const auto* table) { return !table || isTableCurrent(session, *table); });
}

}  // namespace ui
