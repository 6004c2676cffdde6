/*
 * Writes the archive with libarchive into a string in memory, without a temporary file. The entry
 * is described first, then one chain of calls sets up the writer, writes the data and closes it.
 */
#include "broker/history/SevenZip.h"

#include <archive.h>
#include <archive_entry.h>

#include <memory>
#include <stdexcept>

namespace broker {

std::string sevenZip(const std::string& fileName, std::string_view content) {
    std::string bytes;
    // libarchive takes the returned size as the number of bytes consumed. The lambda captures
    // nothing, so that it can serve as a C callback; the string arrives through `target`.
    const auto append = [](archive*, void* target, const void* data, std::size_t size) {
        static_cast<std::string*>(target)->append(static_cast<const char*>(data), size);
        return static_cast<la_ssize_t>(size);
    };

    const std::unique_ptr<archive_entry, decltype(&archive_entry_free)> entry(archive_entry_new(),
                                                                              &archive_entry_free);
    archive_entry_set_pathname(entry.get(), fileName.c_str());
    archive_entry_set_mode(entry.get(), AE_IFREG | 0644);
    archive_entry_set_size(entry.get(), std::ssize(content));

    // Declared after `bytes`, so it is freed first: freeing an unfinished writer may still call
    // `append`.
    const std::unique_ptr<archive, decltype(&archive_write_free)> writer(archive_write_new(), &archive_write_free);
    // The order matters, and the first failure skips the rest. A mere warning counts as a failure
    // too. Closing belongs to the chain because it writes the end of the archive.
    const bool written = archive_write_set_format_7zip(writer.get()) == ARCHIVE_OK &&
                         archive_write_set_options(writer.get(), "compression-level=1") == ARCHIVE_OK &&
                         archive_write_set_bytes_per_block(writer.get(), 0) == ARCHIVE_OK &&
                         archive_write_open(writer.get(), &bytes, nullptr, append, nullptr) == ARCHIVE_OK &&
                         archive_write_header(writer.get(), entry.get()) == ARCHIVE_OK &&
                         archive_write_data(writer.get(), content.data(), content.size()) == std::ssize(content) &&
                         archive_write_close(writer.get()) == ARCHIVE_OK;
    if (!written) throw std::runtime_error("A 7z archive could not be written");
    return bytes;
}

}  // namespace broker
