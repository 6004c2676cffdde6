// A slice of the archive comes from outside as a 7z file.
#include <cstddef>
#include <cstdint>
#include <cstdlib>

#include "prices/archive/QuoteHistoryCDecompressor.h"
#include "prices/archive/RatesCsvParser.h"

// The 7z decoder asks for as much memory as a damaged header declares, and reports an error when it gets none. The
// sanitizer would abort instead.
extern "C" const char* __asan_default_options() { return "allocator_may_return_null=1:max_allocation_size_mb=256"; }

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const prices::QuoteHistoryCDecompressor decompressor;
    const auto text = decompressor.decompress({reinterpret_cast<const char*>(data), size});
    if (!text) return 0;
    if (text->size() > decompressor.maximumSize) std::abort();
    prices::RatesCsvParser::parse(*text);
    return 0;
}
