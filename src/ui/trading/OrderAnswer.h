// What the server's answer to a command says about the order that the command created or changed.
#pragma once

#include <optional>
#include <string>

#include "model/commands/CommandType.h"

namespace model {
class ITradingCommand;
}

namespace ui {

struct OrderAnswer {
    explicit OrderAnswer(const model::ITradingCommand& command);

    static bool canBeHeld(model::CommandType type);  // whether the dealer may decide on such a command

    std::string orderId;         // empty if the command has failed or its answer names no order
    std::optional<bool> isHeld;  // by the dealer; a server that does not say it shows it as the order's status
    bool isPerhapsHeld = false;
};

}  // namespace ui
