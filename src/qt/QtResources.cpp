#include "qt/QtResources.h"

#include <QFile>
#include <QFileInfo>
#include <algorithm>
#include <filesystem>

#include "qt/FolderPath.h"

namespace qt {

std::optional<std::string> QtResources::read(std::string_view path) const {
    const auto full = pathBelow(mRoot, path);
    if (!full || !QFileInfo(*full).isFile()) return std::nullopt;
    QFile file(*full);
    if (!file.open(QFile::ReadOnly | QFile::Unbuffered)) return std::nullopt;
    std::string content(static_cast<std::size_t>(file.size()), '\0');
    content.resize(static_cast<std::size_t>(std::max(file.read(content.data(), file.size()), qint64{0})));
    return content;
}

std::vector<std::string> QtResources::list(std::string_view folder) const {
    std::vector<std::string> paths;
    if (const auto full = pathBelow(mRoot, folder)) {
        using Files = std::filesystem::recursive_directory_iterator;
        const auto start = full->toStdString();
        std::error_code missing;
        for (const auto& entry :
             Files(start, std::filesystem::directory_options::skip_permission_denied, missing)) {
            if (entry.is_regular_file())
                paths.push_back(std::string(folder) + entry.path().string().substr(start.size()));
        }
    }
    std::ranges::sort(paths);
    return paths;
}

}  // namespace qt
