// Unpacks a slice of the public price archive.
#pragma once

#include <string>
#include <string_view>

#include "base/Result.h"

namespace prices {

class IQuoteHistoryDecompressor {
public:
    virtual ~IQuoteHistoryDecompressor() = default;

    // The content of the archive's last file. The text of an error is for the log.
    virtual base::Result<std::string> decompress(std::string_view bytes) const = 0;
};

}  // namespace prices
