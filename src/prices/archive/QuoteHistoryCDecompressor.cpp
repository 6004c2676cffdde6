#include "prices/archive/QuoteHistoryCDecompressor.h"

#include <archive.h>
#include <archive_entry.h>

#include <array>
#include <memory>
#include <optional>
#include <utility>

namespace prices {
namespace {

base::Error errorOf(archive* reader) {
    const char* text = archive_error_string(reader);
    return {0, text ? text : "damaged archive"};
}

// The size that an entry declares is not trusted.
base::Result<std::string> readEntry(archive* reader, std::size_t limit) {
    std::string content;
    std::array<char, 16 * 1024> block;
    while (const auto count = archive_read_data(reader, block.data(), block.size())) {
        if (count < 0) return errorOf(reader);
        if (content.size() + static_cast<std::size_t>(count) > limit) return base::Error{0, "too large"};
        content.append(block.data(), static_cast<std::size_t>(count));
    }
    return content;
}

}  // namespace

base::Result<std::string> QuoteHistoryCDecompressor::decompress(std::string_view bytes) const {
    const std::unique_ptr<archive, decltype(&archive_read_free)> reader(archive_read_new(), &archive_read_free);
    archive_read_support_format_7zip(reader.get());
    if (archive_read_open_memory(reader.get(), bytes.data(), bytes.size()) != ARCHIVE_OK)
        return errorOf(reader.get());

    std::optional<std::string> lastFile;
    std::size_t remaining = maximumSize;
    archive_entry* entry = nullptr;
    for (int status; (status = archive_read_next_header(reader.get(), &entry)) != ARCHIVE_EOF;) {
        // A warning here is about the file's name, which is not used.
        if (status != ARCHIVE_OK && status != ARCHIVE_WARN) return errorOf(reader.get());
        auto content = readEntry(reader.get(), remaining);
        if (!content) return content;
        remaining -= content->size();
        if (archive_entry_filetype(entry) != AE_IFDIR) lastFile = std::move(*content);
    }
    if (!lastFile) return base::Error{0, "no file"};
    return std::move(*lastFile);
}

}  // namespace prices
