// A text that is accepted stands for bytes whose own text reads back as the same bytes.
#include "base/Base64.h"

#include <cstdint>
#include <cstdlib>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view input(reinterpret_cast<const char*>(data), size);
    const auto bytes = base::fromBase64(input);
    if ((bytes && base::fromBase64(base::toBase64(*bytes)) != *bytes) ||
        base::fromBase64(base::toBase64(input)) != input)
        std::abort();
    return 0;
}
