// The clock on which the trader reads dates. The codes are stored.
#pragma once

#include <array>
#include <string_view>

namespace ui {

enum class DateViewFormat {
    UTC = 0,
    Server = 1,
    Local = 2,
    Financial = 3,  // UTC, moved so that the trading day ends at midnight
    NewYork = 4
};

// Any other code means the server's clock.
constexpr DateViewFormat dateViewFormatFromCode(int code) {
    return code >= 0 && code <= static_cast<int>(DateViewFormat::NewYork) ? static_cast<DateViewFormat>(code)
                                                                          : DateViewFormat::Server;
}

constexpr std::string_view toString(DateViewFormat format) {
    constexpr std::array<std::string_view, 5> names{"UTC", "Server", "Local", "Financial", "New York"};
    return names[static_cast<std::size_t>(format)];
}

}  // namespace ui
