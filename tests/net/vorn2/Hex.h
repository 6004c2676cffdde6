// Bytes as hexadecimal text: "53 B1".
#pragma once

#include <string>
#include <string_view>

namespace net::vorn2 {

inline std::string fromHex(std::string_view text) {
    std::string bytes;
    for (std::size_t i = 0; i < text.size(); i += 3)
        bytes += static_cast<char>(std::stoi(std::string(text.substr(i, 2)), nullptr, 16));
    return bytes;
}

}  // namespace net::vorn2
