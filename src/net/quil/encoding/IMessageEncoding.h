// Turns a batch of messages into the bytes of a request, and the bytes of an answer into a batch.
#pragma once

#include <string>
#include <string_view>

#include "net/quil/encoding/EncodingError.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageEncoding {
public:
    virtual ~IMessageEncoding() = default;

    // `format` names the data format of the connection: "quil" unless its options say otherwise.
    virtual void encode(const MessageList& messages, std::string& buffer,
                        std::string_view format) const = 0;  // appends
    virtual base::Result<MessageList> decode(std::string bytes, std::string_view format) const = 0;
};

}  // namespace net::quil
