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

    // Builds the response that completes the command, and applies the tables in the answer.
    virtual std::shared_ptr<model::ITradingResponse> createResponse(const Command& command,
                                                                    const InputObjectRef& answer) = 0;
    // Called once for each command, after it has completed or failed and its own listeners were notified.
    virtual void processCommandResponse(const Command& command) = 0;

    // Called for commands that the session did not create itself, so that it can dispatch its events.
    virtual void onCommandSent(const Command& command) = 0;
    virtual void onCommandFinished(const Command& command) = 0;
};

}  // namespace net::quil
