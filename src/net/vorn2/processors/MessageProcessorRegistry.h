// An ordered list of processors: the first that accepts a name gets the message.
#pragma once

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "net/vorn2/processors/IMessageProcessor.h"

namespace net::vorn2 {

class MessageProcessorRegistry {
public:
    IMessageProcessor* getProcessor(std::string_view name) const;  // null if none accepts it
    void setRepeating(bool repeats) const {
        for (const auto& each : mProcessors) each->setRepeating(repeats);
    }

    // Gives each instance of the group to the processor of the group's name.
    void processGroup(const TransportMessage& message, const RepeatingGroup& group, bool isAnswer) const;
    void processEnclosedMessages(const TransportMessage& message, bool isAnswer) const;  // of all its groups

protected:
    template <class Processor, class... Arguments>
    void registerProcessor(Arguments&&... arguments) {
        mProcessors.push_back(std::make_unique<Processor>(std::forward<Arguments>(arguments)...));
    }

private:
    std::vector<std::unique_ptr<IMessageProcessor>> mProcessors;
};

}  // namespace net::vorn2
