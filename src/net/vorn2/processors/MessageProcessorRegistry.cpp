#include "net/vorn2/processors/MessageProcessorRegistry.h"

#include <algorithm>

#include "net/vorn2/schema/LogFailure.h"

namespace net::vorn2 {

IMessageProcessor* MessageProcessorRegistry::getProcessor(std::string_view name) const {
    const auto found =
        std::ranges::find_if(mProcessors, [name](const auto& each) { return each->canProcess(name); });
    return found == mProcessors.end() ? nullptr : found->get();
}

void MessageProcessorRegistry::processGroup(const TransportMessage& message, const RepeatingGroup& group,
                                            bool isAnswer) const {
    auto* processor = getProcessor(group.name());
    if (!processor) {
        logFailure("Failed process repeating group with name = \"", group.name(), "\" in the message = \"",
                   message.name(), "\". Reason: no processor is specified for this group.");
        return;
    }
    for (const auto& instance : group.groups()) processor->process(*instance, isAnswer);
}

void MessageProcessorRegistry::processEnclosedMessages(const TransportMessage& message, bool isAnswer) const {
    for (const auto& group : message.repeatingGroups()) processGroup(message, group, isAnswer);
}

}  // namespace net::vorn2
