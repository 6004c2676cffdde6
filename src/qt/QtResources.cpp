#include "qt/QtResources.h"

#include <QDir>
#include <QDirIterator>
#include <algorithm>

#include "qt/FolderPath.h"

namespace qt {

std::optional<std::string> QtResources::read(std::string_view path) const {
    const auto full = pathBelow(mRoot, path);
    if (!full || !QFileInfo(*full).isFile()) return std::nullopt;
    QFile file(*full);
    return file.open(QFile::ReadOnly) ? std::optional(file.readAll().toStdString()) : std::nullopt;
}

std::vector<std::string> QtResources::list(std::string_view folder) const {
    std::vector<std::string> paths;
    if (const auto full = pathBelow(mRoot, folder)) {
        const QDir root(mRoot);
        for (QDirIterator files(*full, QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
            paths.push_back(root.relativeFilePath(files.next()).toStdString());
        }
    }
    std::ranges::sort(paths);
    return paths;
}

}  // namespace qt
