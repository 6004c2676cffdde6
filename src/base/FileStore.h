// The application's own files, by name inside one of its folders. Writing is atomic: a crash while writing leaves
// the old file.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Instant.h"
#include "base/Result.h"

namespace base {

enum class Folder {
    storage,  // kept, and part of the device's backups
    cache     // may vanish whenever the application isn't running
};

class FileStore {
public:
    virtual ~FileStore() = default;

    // Names are relative, with "/" between folders. A name that would leave its folder is treated as absent.
    virtual std::optional<std::string> read(Folder folder, std::string_view name) const = 0;
    virtual Result<void> write(Folder folder, std::string_view name, std::string_view content) = 0;
    virtual bool remove(Folder folder, std::string_view name) = 0;
    virtual bool rename(Folder folder, std::string_view from, std::string_view to) = 0;  // replaces `to`
    virtual std::vector<std::string> list(Folder folder,
                                          std::string_view subfolder) const = 0;  // file names, sorted
    virtual std::optional<Instant> modified(Folder folder, std::string_view name) const = 0;
    // The file or folder as the trader finds it on his device, for a message. An empty name means the whole folder.
    virtual std::string location(Folder folder, std::string_view name) const = 0;
};

}  // namespace base
