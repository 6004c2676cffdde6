// One complete RTMP message, before it is split into chunks.
#pragma once

#include <cstdint>
#include <string>

namespace net::rtmp {

enum class MessageType : std::uint8_t {
    chunkSize = 1,
    abort = 2,
    acknowledgement = 3,
    control = 4,
    windowSize = 5,
    bandwidth = 6,
    audio = 8,
    video = 9,
    dataAmf3 = 15,
    commandAmf3 = 17,
    dataAmf0 = 18,
    commandAmf0 = 20,
    aggregate = 22,
};

struct Message {
    MessageType type{};
    std::uint32_t stream = 0;     // 0 for the connection itself
    std::uint32_t timestamp = 0;  // milliseconds since a moment that the sender chose
    std::string content;

    friend bool operator==(const Message&, const Message&) = default;
};

}  // namespace net::rtmp
