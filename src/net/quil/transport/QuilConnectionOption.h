// The options that the hosts descriptor may set for a quil host, with their defaults.
#pragma once

#include <string_view>

namespace net::quil {

struct QuilConnectionOption {
    std::string_view name;
    std::string_view otherwise;
};

inline constexpr std::string_view SERIALIZATION_XML = "x";
inline constexpr std::string_view SERIALIZATION_BYTEARRAY = "c";
inline constexpr std::string_view SERIALIZATION_BIN = "t";  // no longer supported: XML is used instead
inline constexpr std::string_view SIMPLE_RESPONSE_FORMAT = "1";
inline constexpr std::string_view NEW_RESPONSE_FORMAT = "2";  // never asked for

namespace option {

inline constexpr QuilConnectionOption serialization{"serialization", SERIALIZATION_XML};
inline constexpr QuilConnectionOption httpHeader{"http-header-encoding", ""};  // "NAME:VALUE", one further header
inline constexpr QuilConnectionOption servletPath{"http-servlet-path", "/servlet/quil"};
inline constexpr QuilConnectionOption dataFormat{"data-format", "quil"};
inline constexpr QuilConnectionOption channels{"communication-channels", "1"};
// Milliseconds:
inline constexpr QuilConnectionOption pollingInterval{"polling-interval", "3000"};
inline constexpr QuilConnectionOption stickingTime{"sticking-time", "0"};  // how long the server may keep a poll
inline constexpr QuilConnectionOption pingInterval{"session-ping-interval", "120000"};
inline constexpr QuilConnectionOption loginTimeout{"login-timeout", "45000"};
inline constexpr QuilConnectionOption forceDelay{"force-messages-delay", "500"};  // from a command to the next poll
// The client's address as the descriptor's server saw it; logins carry it.
inline constexpr QuilConnectionOption clientAddress{"client-connection-factory", "INCORRECT Hosts.jsp"};

}  // namespace option
}  // namespace net::quil
