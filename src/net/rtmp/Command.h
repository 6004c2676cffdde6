// A remote call, its answer or a stream's data message, as values.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/Value.h"
#include "net/rtmp/Amf0.h"
#include "net/rtmp/Message.h"

namespace net::rtmp {

using Values = std::vector<base::Value>;

struct Command {
    std::string name;
    double transaction = 0;  // repeated by the answer; 0 where none is wanted
    base::Value object;      // the command object of "connect", else null
    Values arguments;
    std::uint32_t stream = 0;
};

struct Data {
    std::string name;
    Values arguments;
    std::uint32_t stream = 0;
};

// Nothing where a value has no form in this encoding.
std::optional<Message> encode(const Command& command, ObjectEncoding encoding);
std::optional<Message> encode(const Data& data, ObjectEncoding encoding);

// Nothing where the message is of another kind or malformed.
std::optional<Command> decodeCommand(const Message& message);
std::optional<Data> decodeData(const Message& message);

}  // namespace net::rtmp
