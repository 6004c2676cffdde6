// Unpacks a 7z archive in memory. It fails for an archive that is damaged, holds no file, or unpacks to too much.
#pragma once

#include <cstddef>

#include "prices/archive/IQuoteHistoryDecompressor.h"

namespace prices {

class QuoteHistoryCDecompressor final : public IQuoteHistoryDecompressor {
public:
    static constexpr std::size_t maximumSize = 8u << 20;  // of all files together; a slice has less than 1 MB

    base::Result<std::string> decompress(std::string_view bytes) const override;
};

}  // namespace prices
