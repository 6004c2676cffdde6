// A slice of the archive comes from outside as a 7z file.
#include <cstddef>
#include <cstdint>
#include <cstdlib>

#include "prices/archive/QuoteHistoryCDecompressor.h"
#include "prices/archive/RatesCsvParser.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const prices::QuoteHistoryCDecompressor decompressor;
    const auto text = decompressor.decompress({reinterpret_cast<const char*>(data), size});
    if (!text) return 0;
    if (text->size() > decompressor.maximumSize) std::abort();
    prices::RatesCsvParser::parse(*text);
    return 0;
}
