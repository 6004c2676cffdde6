// Resources for tests: each test supplies the files that it needs.
#pragma once

#include <map>
#include <string>

#include "base/Resources.h"

namespace base {

class MemoryResources final : public Resources {
public:
    MemoryResources() = default;
    explicit MemoryResources(std::map<std::string, std::string, std::less<>> files) : files(std::move(files)) {}

    std::optional<std::string> read(std::string_view path) const override {
        auto found = files.find(path);
        return found == files.end() ? std::nullopt : std::optional(found->second);
    }
    std::vector<std::string> list(std::string_view folder) const override {
        std::vector<std::string> paths;
        const auto prefix = std::string(folder) + "/";
        for (auto& [path, content] : files)
            if (path.starts_with(prefix)) paths.push_back(path);
        return paths;
    }

    std::map<std::string, std::string, std::less<>> files;
};

}  // namespace base
