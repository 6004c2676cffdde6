// The progress of a trading command.
#pragma once

#include <string_view>

namespace model {

enum class CommandStatus { PROCESSING, COMPLETED, FAILED };

constexpr std::string_view code(CommandStatus status) {
    return status == CommandStatus::PROCESSING ? "processing"
           : status == CommandStatus::FAILED   ? "failed"
                                               : "completed";
}

// Any unknown code counts as completed.
constexpr CommandStatus commandStatusFromCode(std::string_view text) {
    return text == "processing" ? CommandStatus::PROCESSING
           : text == "failed"   ? CommandStatus::FAILED
                                : CommandStatus::COMPLETED;
}

}  // namespace model
