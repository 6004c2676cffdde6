// The types in which bytes are handed around, and the way between them and text.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace base {

using Bytes = std::vector<std::uint8_t>;
using ByteView = std::span<const std::uint8_t>;

// The bytes of a text, without a copy: the text must outlive the view.
inline ByteView viewBytes(std::string_view text)
{
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

// The bytes as text, without a copy or a check: the bytes must outlive the view.
inline std::string_view viewText(ByteView bytes)
{
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

inline Bytes toBytes(std::string_view text)
{
    const auto view = viewBytes(text);
    return {view.begin(), view.end()};
}

}  // namespace base
