// Packs and unpacks zlib streams, with a bound on what a packed stream may grow to.
#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace base {

// Enough for every document and price history that the system loads; without it, a small stream could fill the
// memory.
inline constexpr std::size_t maxInflatedSize = 64u << 20;

std::string deflate(std::string_view bytes);

// Nothing if the bytes are no complete zlib stream, or unpack to more than `maxSize` bytes.
// What stands behind the end of the stream is ignored.
std::optional<std::string> inflate(std::string_view bytes, std::size_t maxSize = maxInflatedSize);

}  // namespace base
