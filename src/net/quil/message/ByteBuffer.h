// Received bytes and the position of the next byte to read.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace net::quil {

struct ByteBuffer {
    std::string bytes;
    std::size_t position = 0;  // never past the end

    std::string_view rest() const { return std::string_view(bytes).substr(position); }
};

}  // namespace net::quil
