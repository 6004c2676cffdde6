// The rate text of a slice comes from outside. Whatever it says, its bars have finite prices and usable dates.
#include <cstddef>
#include <cstdint>
#include <cstdlib>

#include "prices/archive/RatesCsvParser.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto bars = prices::RatesCsvParser::parse({reinterpret_cast<const char*>(data), size});
    if (!bars) return 0;
    for (const auto& bar : *bars)
        if (!bar.bid.isFinite() || !bar.ask.isFinite() || !base::CivilTime::ofValid(bar.date.fields()))
            std::abort();
    return 0;
}
