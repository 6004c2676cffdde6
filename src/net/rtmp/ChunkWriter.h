// Cuts messages into the chunks of an RTMP connection.
#pragma once

#include <cstdint>
#include <string>

#include "net/rtmp/Message.h"

namespace net::rtmp {

class ChunkWriter final {
public:
    // Applies from the next message on: announce it to the other end first.
    void setChunkSize(std::uint32_t size) { mChunkSize = size; }

    std::string write(const Message& message) const;

private:
    std::uint32_t mChunkSize = 128;
};

}  // namespace net::rtmp
