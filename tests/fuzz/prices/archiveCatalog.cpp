// The archive's catalog comes from outside, and its names become parts of request paths.
#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <string_view>

#include "prices/archive/QuoteManagerCatalog.h"
#include "prices/archive/QuoteManagerSliceLoader.h"

// Parses the input as a catalog and aborts if the folder of one of its instruments holds a
// relative step, an empty part or a character that would change a request. A catalog that does not
// parse is fine.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto catalog = prices::QuoteManagerCatalog::parse({reinterpret_cast<const char*>(data), size});
    if (!catalog) return 0;
    for (const auto& instrument : catalog->instruments()) {
        // The added slash exposes a bad last part: "a/.." becomes "a/../", which holds "/../".
        const auto path = prices::QuoteManagerSliceLoader::folderOf(*instrument).value_or("") + "/";
        for (const auto forbidden : {"/../", "/./", "//", "?", "#", "\\", " "})
            if (path.find(forbidden) != path.npos) std::abort();
    }
    return 0;
}
