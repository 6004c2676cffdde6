// What a command queue needs of the session whose commands it sends.
#pragma once

#include <memory>

#include "net/quil/trading/InputObject.h"

namespace model {
class ITradingCommand;
class ITradingResponse;
}  // namespace model

namespace net::quil {

class ICommandSession {
public:
    using Command = std::shared_ptr<model::ITradingCommand>;

    virtual ~ICommandSession() = default;

    // With what the command completes. Applies the tables that the answer holds.
    virtual std::shared_ptr<model::ITradingResponse> createResponse(const Command& command,
                                                                    const InputObjectRef& answer) = 0;
    // For each command once, after it has completed or failed and its own listeners know.
    virtual void processCommandResponse(const Command& command) = 0;

    // To be announced, for commands that somebody else than the session itself gave.
    virtual void onCommandSent(const Command& command) = 0;
    virtual void onCommandFinished(const Command& command) = 0;
};

}  // namespace net::quil
