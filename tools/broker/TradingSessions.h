// What there is to log in to: the trading sessions, each with its own way of bringing prices and charts, and the
// terminals that do so.
#pragma once

#include <span>
#include <string_view>

namespace broker {

struct TradingSession {
    std::string_view id, subId, name, description;
    std::string_view priceTerminal, chartTerminal;  // names of terminals; none: they come with the tables
    std::string_view params;                        // of its transport
    std::string_view salt;                          // Base64
    bool pin = false;
    int errorCode = 0;
    std::string_view errorMessage;
    std::string_view streamType;  // vorn and vorn2 name the kind of their price channel in the login's answer
};

struct Terminal {
    std::string_view name;
    std::string_view type;  // "price" or "chart"
    std::string_view path;  // of the address under which it is found
    bool rtmp = false;
    std::string_view params;
};

enum class Family { quil, vorn, vorn2 };
// By the name of the connection that a client asks for: "Practice vorn", "Practice vorn2"; any other is quil.
Family familyOf(std::string_view connectionName);

std::span<const TradingSession> tradingSessions(Family family = Family::quil);
const TradingSession* findTradingSession(std::string_view id, std::string_view subId);
std::span<const Terminal> terminals();

}  // namespace broker
