// What unpacks stays in its bound and can be packed again.
#include <cstdint>
#include <cstdlib>

#include "base/Zlib.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    constexpr std::size_t bound = 1u << 20;
    const auto bytes = base::inflate({reinterpret_cast<const char*>(data), size}, bound);
    if (bytes && (bytes->size() > bound || base::inflate(base::deflate(*bytes)) != *bytes)) std::abort();
    return 0;
}
