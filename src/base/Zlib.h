// Packs and unpacks zlib streams, with a bound on what a packed stream may grow to.
#pragma once

#include "base/Bytes.h"

#include <optional>

namespace base {

// Enough for every document and price history that the system loads; a small stream could else fill the memory.
inline constexpr std::size_t maxInflatedSize = 64 * 1024 * 1024;

Bytes deflate(ByteView bytes);

// Nothing if the bytes are no complete zlib stream or unpack to more than `maxSize` bytes.
// Bytes behind the end of the stream are ignored.
std::optional<Bytes> inflate(ByteView bytes, std::size_t maxSize = maxInflatedSize);

}  // namespace base
