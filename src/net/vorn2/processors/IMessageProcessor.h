// Applies one kind of message from the server to the data model.
#pragma once

#include <string_view>

#include "net/vorn2/codec/TransportMessage.h"

namespace net::vorn2 {

class IMessageProcessor {
public:
    virtual ~IMessageProcessor() = default;

    // The name is that of a message type, or of a repeating group whose instances are then processed one by one.
    virtual bool canProcess(std::string_view name) const = 0;
    // `isAnswer` is false for what the server sends on its own.
    virtual void process(const TransportMessage& message, bool isAnswer) = 0;
    // Between a relogin and its answer the server repeats all changes since the login.
    virtual void setRepeating(bool /*repeats*/) {}
};

}  // namespace net::vorn2
