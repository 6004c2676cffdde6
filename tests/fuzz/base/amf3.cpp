// A value that was read can be written, and reads back in the same form.
#include <cstdint>
#include <cstdlib>

#include "base/Amf3.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto value = base::fromAmf3({reinterpret_cast<const char*>(data), size});
    if (!value) return 0;
    const auto written = base::toAmf3(*value);
    if (!written) std::abort();
    const auto again = base::fromAmf3(*written);
    if (!again || *base::toAmf3(*again) != *written) std::abort();
    return 0;
}
