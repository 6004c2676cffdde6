// The kinds of price server that the price channel can talk to.
#pragma once

#include <array>
#include <optional>
#include <string_view>

namespace net {

enum class ConnectionType {
    DEFAULT,  // is told which stream to start
    LL,       // plays streams
    LLEx,     // takes subscriptions as texts
    CUSTOM    // a protocol family's own
};

inline constexpr std::array<std::string_view, 4> connectionTypeNames{"Default", "Lime Light streaming",
                                                                     "LimeLiteEx", "CUSTOM"};

constexpr std::string_view connectionTypeToString(ConnectionType type) {
    return connectionTypeNames[static_cast<std::size_t>(type)];
}

constexpr std::optional<ConnectionType> connectionTypeFromString(std::string_view text) {
    for (std::size_t i = 0; i < connectionTypeNames.size(); ++i) {
        if (connectionTypeNames[i] == text) return static_cast<ConnectionType>(i);
    }
    return std::nullopt;
}

}  // namespace net
