/*
 * Gathers the messages of a bunch's commands into one repeating group of the bunch's own message,
 * once, on first use. The type of the first command's message picks the group. The number of
 * instances that went in then decides whether there is a call to send.
 */
#include "net/vorn2/commands/CommandBunch.h"

#include <memory>

namespace net::vorn2 {

MessageRef CommandBunch::messageOf(std::size_t member) const {
    const auto request = std::dynamic_pointer_cast<TransportRequest>(getCommand(member)->request());
    return request ? request->message() : nullptr;
}

TransportRequest& CommandBunch::request() {
    if (mCarried) return mRequest;
    // Set before the early return, so a bunch without a matching group counts as built with no
    // members and is not tried again.
    mCarried = 0;
    const auto first = commandCount() > 0 ? messageOf(0) : nullptr;
    const auto groupName = first ? mGroupNames.find(first->name()) : mGroupNames.end();
    if (groupName == mGroupNames.end()) return mRequest;

    RepeatingGroup group(groupName->second, first->name());
    for (std::size_t i = 0; i < commandCount(); ++i) group.addGroup(messageOf(i));
    mCarried = group.groupCount();
    mRequest.message()->addRepeatingGroup(std::move(group));
    return mRequest;
}

std::optional<model::MethodCall> CommandBunch::createServerMethodCall(std::string_view, std::string_view) {
    const auto& built = request();
    // With three commands and two instances there is no call at all.
    return mCarried == commandCount() ? built.serverMethodCall() : std::nullopt;
}

}  // namespace net::vorn2
