// A number that was read from whatever text reads back from the text that we write for it.
#include "base/NumberText.h"

#include <cmath>
#include <cstdint>
#include <cstdlib>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    const double number = base::toNumber(text);
    const double again = base::toNumber(base::toText(number));
    if (again != number && !(std::isnan(number) && std::isnan(again))) std::abort();
    if (std::isfinite(number) != (base::lenientNumber(text) == number)) std::abort();
    const int decimals = size % 16;
    if (std::abs(number) < 1e9 && std::abs(base::toNumber(base::toFixed(number, decimals)) - number) >
                                      0.5 * std::pow(10, -decimals) + std::abs(number) * 1e-15)
        std::abort();
    base::lenientInt(text);
    base::leadingInt(text);
    base::toInt32(number);
    return 0;
}
