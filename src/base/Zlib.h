// Compresses and decompresses zlib streams, with a limit on the decompressed size.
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

// Nullopt if the bytes are not a complete zlib stream or expand to more than `maxSize` bytes. Bytes after the end
// of the stream are ignored.
std::optional<std::string> inflate(std::string_view bytes, std::size_t maxSize = maxInflatedSize);

}  // namespace base
