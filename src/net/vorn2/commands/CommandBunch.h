// A bunch that is sent as one message: the messages of its commands are the instances of one repeating group. Each
// command keeps its own request id and gets its own answer.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "model/commands/TradingCommandBunch.h"
#include "net/session/IServerMethodCaller.h"
#include "net/session/ParamUtils.h"
#include "net/vorn2/commands/TransportRequest.h"

namespace net::vorn2 {

class CommandBunch final : public model::TradingCommandBunch, public IServerMethodCaller {
public:
    CommandBunch(MessageRef bunchMessage, std::string_view methodName)
        : mRequest(std::move(bunchMessage), methodName) {}

    // Names the repeating group that carries members of this message type.
    void setMessageGroup(std::string messageType, std::string groupName) {
        mGroupNames[std::move(messageType)] = std::move(groupName);
    }

    // The first call puts the members into the message: those of the first member's type.
    TransportRequest& request();

    // None if a member is not in the message, because the others must not be placed without it.
    std::optional<model::MethodCall> createServerMethodCall(std::string_view sessionId,
                                                            std::string_view requestId) override;

private:
    MessageRef messageOf(std::size_t member) const;

    TransportRequest mRequest;
    Params mGroupNames;
    std::optional<std::size_t> mCarried;  // how many members are in the message, once it is built
};

}  // namespace net::vorn2
