// A file store for tests, in memory. Writing can be made to fail, as on a full device.
#pragma once

#include <map>
#include <string>
#include <utility>

#include "base/FileStore.h"

namespace base {

class MemoryFileStore final : public FileStore {
public:
    std::optional<std::string> read(Folder folder, std::string_view name) const override {
        auto found = files.find({folder, std::string(name)});
        return found == files.end() ? std::nullopt : std::optional(found->second.content);
    }
    Result<void> write(Folder folder, std::string_view name, std::string_view content) override {
        if (full) return Error{1, "no space left"};
        files[{folder, std::string(name)}] = {std::string(content), now};
        return {};
    }
    bool remove(Folder folder, std::string_view name) override {
        return files.erase({folder, std::string(name)}) > 0;
    }
    bool rename(Folder folder, std::string_view from, std::string_view to) override {
        auto file = files.extract({folder, std::string(from)});
        if (file.empty()) return false;
        files[{folder, std::string(to)}] = std::move(file.mapped());
        return true;
    }
    std::vector<std::string> list(Folder folder, std::string_view subfolder) const override {
        std::vector<std::string> names;
        const auto prefix = subfolder.empty() ? std::string() : std::string(subfolder) + "/";
        for (auto& [key, file] : files) {
            const auto& name = key.second;
            if (key.first == folder && name.starts_with(prefix) &&
                name.find('/', prefix.size()) == std::string::npos)
                names.push_back(name.substr(prefix.size()));
        }
        return names;
    }
    std::optional<Instant> modified(Folder folder, std::string_view name) const override {
        auto found = files.find({folder, std::string(name)});
        return found == files.end() ? std::nullopt : std::optional(found->second.modified);
    }
    std::string location(Folder folder, std::string_view name) const override {
        return std::string(folder == Folder::storage ? "/storage" : "/cache").append("/").append(name);
    }

    struct File {
        std::string content;
        Instant modified;
    };
    std::map<std::pair<Folder, std::string>, File> files;
    Instant now{};  // the time stamp of the next file written
    bool full = false;
};

}  // namespace base
