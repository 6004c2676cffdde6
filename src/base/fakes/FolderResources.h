// The client's real texts, styles and descriptors, read from the folder `resources` of the sources.
#pragma once

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "base/Resources.h"

namespace base {

class FolderResources final : public Resources {
public:
    explicit FolderResources(std::filesystem::path folder = "resources") : mFolder(std::move(folder)) {}

    std::optional<std::string> read(std::string_view path) const override {
        std::ifstream file(mFolder / path, std::ios::binary);
        if (!file) return std::nullopt;
        return std::string(std::istreambuf_iterator<char>(file), {});
    }
    std::vector<std::string> list(std::string_view folder) const override {
        std::vector<std::string> paths;
        std::error_code none;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(mFolder / folder, none)) {
            if (entry.is_regular_file()) paths.push_back(entry.path().lexically_relative(mFolder).generic_string());
        }
        std::sort(paths.begin(), paths.end());
        return paths;
    }

private:
    std::filesystem::path mFolder;
};

}  // namespace base
