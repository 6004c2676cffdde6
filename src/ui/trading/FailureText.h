// What the trader reads about a command or a bunch that failed. It is never empty.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "model/commands/TradingCommandBunch.h"

namespace ui {

inline constexpr std::string_view unknownFailureText = "Unknown error when processing the command.";

inline model::TradingError failureOf(const model::ITradingCommand& command) {
    auto error = command.error().value_or(model::TradingError());
    if (base::StringUtils::trim(error.message).empty()) error.message = unknownFailureText;
    return error;
}

// That of the last command which has an error.
inline model::TradingError failureOf(const model::TradingCommandBunch& bunch) {
    for (auto i = bunch.commandCount(); i > 0; --i) {
        if (bunch.getCommand(i - 1)->error()) return failureOf(*bunch.getCommand(i - 1));
    }
    return {0, std::string(unknownFailureText)};
}

inline bool hasOpenedSomething(const model::TradingCommandBunch& bunch) {
    for (std::size_t i = 0; i < bunch.commandCount(); ++i) {
        const auto& command = *bunch.getCommand(i);
        const auto type = command.type();
        const bool opens = type == model::CommandType::OpenTrade || type == model::CommandType::CreateEntry;
        if (opens && command.status() == model::CommandStatus::COMPLETED) return true;
    }
    return false;
}

// What the trader reads instead of the server's refusal, such as what became of the row; empty to show the refusal.
using RefusalReason = std::function<std::string()>;

// Only a refusal has such a reason: without an answer the command may have been carried out.
inline std::string reasonOf(const model::TradingError& failure, const RefusalReason& reason) {
    return reason && failure.kind == model::TradingError::Kind::refused ? reason() : "";
}

// Says which parts of a failed bunch were not carried out.
using FailureNote = std::function<std::string()>;

// The line above the reason why a bunch failed, with its line end; empty if there is nothing to add.
inline std::string failureNoteLine(const model::TradingCommandBunch& bunch, const FailureNote& note) {
    if (hasOpenedSomething(bunch)) return base::localizedText("MsgOrdersPartlyPlaced") + "\n";
    return note ? note() + "\n" : "";
}

}  // namespace ui
