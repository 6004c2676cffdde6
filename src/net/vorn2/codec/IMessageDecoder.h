// A codec for one wire form of vorn2 messages. Every failure is a line in the debug log and an empty result.
#pragma once

#include <string_view>

#include "net/vorn2/codec/TransportMessage.h"

namespace net::vorn2 {

class IMessageDecoder {
public:
    virtual ~IMessageDecoder() = default;

    virtual MessageRef createMessage(std::string_view type) const = 0;  // with all fields, none of them set
    // A type that has an id but is not declared in the schema gives a message without fields.
    virtual MessageRef decodeMessage(std::string_view bytes) = 0;
    // The argument of the remote call: a byte array or a text. Absent if the message cannot be written.
    virtual base::Value encodeMessage(const TransportMessage& message) = 0;
};

}  // namespace net::vorn2
