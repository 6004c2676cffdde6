// Why a command or a bunch failed. The text is never empty.
#pragma once

#include <string_view>

#include "base/StringUtils.h"
#include "model/commands/TradingCommandBunch.h"

namespace ui {

// Stands in for a message that is missing or blank.
inline constexpr std::string_view unknownFailureText = "Unknown error when processing the command.";

// Works on a copy, so the command keeps its own error. A command without an error gets a default
// one with the text above. Trimming only serves the test; a message that has text is returned with
// its blanks.
inline model::TradingError failureOf(const model::ITradingCommand& command) {
    auto error = command.error().value_or(model::TradingError());
    if (base::StringUtils::trim(error.message).empty()) error.message = unknownFailureText;
    return error;
}

// The last command that has an error.
inline const model::ITradingCommand& lastFailed(const model::TradingCommandBunch& bunch) {
    // The bunch must hold at least one command, as the unsigned count minus one would wrap around
    // otherwise. If none has an error, the search ends at the first command.
    auto last = bunch.commandCount() - 1;
    while (last > 0 && !bunch.getCommand(last)->error()) --last;
    return *bunch.getCommand(last);
}

// Creating an entry order counts as opening, but only once it is completed.
inline bool hasOpenedSomething(const model::ITradingCommand& command) {
    const auto type = command.type();
    const bool opens = type == model::CommandType::OpenTrade || type == model::CommandType::CreateEntry;
    return opens && command.status() == model::CommandStatus::COMPLETED;
}

// One completed opening is enough, even if the bunch as a whole failed.
inline bool hasOpenedSomething(const model::TradingCommandBunch& bunch) {
    for (std::size_t i = 0; i < bunch.commandCount(); ++i) {
        if (hasOpenedSomething(*bunch.getCommand(i))) return true;
    }
    return false;
}

}  // namespace ui
