// What the trader reads about a command or a bunch that failed. It is never empty.
#pragma once

#include <string>
#include <string_view>

#include "model/commands/TradingCommandBunch.h"

namespace ui {

inline constexpr std::string_view unknownFailureText = "Unknown error when processing the command.";

inline std::string failureText(const model::ITradingCommand& command) {
    const auto error = command.error();
    return error && !error->message.empty() ? error->message : std::string(unknownFailureText);
}

// That of the last command which has an error.
inline std::string failureText(const model::TradingCommandBunch& bunch) {
    for (auto i = bunch.commandCount(); i > 0; --i) {
        if (bunch.getCommand(i - 1)->error()) return failureText(*bunch.getCommand(i - 1));
    }
    return std::string(unknownFailureText);
}

}  // namespace ui
