#include "qt/QtFileStore.h"

#include <unistd.h>

#include <QCoreApplication>
#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QStandardPaths>
#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <system_error>

#include "qt/FolderPath.h"

namespace qt {

namespace {

// Unfinished files are kept in a hidden folder, so that they are not listed.
QString unfinished(const QString& root) { return root + "/.unfinished"; }

// Removes the files that a crash while writing has left. A file that is still being written is younger.
void clearUnfinished(const QString& root) {
    const auto hourAgo = QDateTime::currentDateTime().addSecs(-3600);
    for (const auto& file : QDir(unfinished(root)).entryInfoList(QDir::Files | QDir::Hidden)) {
        if (file.lastModified() < hourAgo) QFile::remove(file.filePath());
    }
}

// Succeeds only when the whole content is on the disk. QSaveFile is no help: its `commit` succeeds (in Qt 6.4)
// although what was still in its buffer could not be written.
base::Result<void> writeWholly(QFile& file, std::string_view content) {
    const auto size = static_cast<qint64>(content.size());
    const bool written =
        file.open(QFile::WriteOnly | QFile::Unbuffered) && file.write(content.data(), size) == size;
    // Some file systems notice only here that they are full. Those without fsync have nothing left to write.
    if (written && (fsync(file.handle()) == 0 || errno == EINVAL)) return {};
    return base::Error{2, std::generic_category().message(errno)};
}

bool replaceFile(const QString& from, const QString& to) {
    std::error_code error;
    QDir().mkpath(QFileInfo(to).path());
    std::filesystem::rename(from.toStdU16String(), to.toStdU16String(), error);
    return !error;
}

}  // namespace

QtFileStore::QtFileStore(QString storage, QString cache) : mStorage(std::move(storage)), mCache(std::move(cache)) {
    for (const auto& root : {mStorage, mCache}) {
        QDir().mkpath(unfinished(root));
        QFile::setPermissions(root, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        clearUnfinished(root);
    }
}

QtFileStore QtFileStore::standard() {
    return {standardFolder(), QStandardPaths::writableLocation(QStandardPaths::CacheLocation)};
}

QString QtFileStore::standardFolder() { return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation); }

const QString& QtFileStore::root(base::Folder folder) const {
    return folder == base::Folder::storage ? mStorage : mCache;
}

std::optional<std::string> QtFileStore::read(base::Folder folder, std::string_view name) const {
    const auto path = pathBelow(root(folder), name);
    if (!path || !QFileInfo(*path).isFile()) return std::nullopt;
    QFile file(*path);
    if (!file.open(QFile::ReadOnly)) return std::nullopt;
    auto content = file.readAll().toStdString();
    return file.error() == QFile::NoError ? std::optional(std::move(content)) : std::nullopt;
}

base::Result<void> QtFileStore::write(base::Folder folder, std::string_view name, std::string_view content) {
    const auto path = pathBelow(root(folder), name);
    if (!path) return base::Error{1, "Not a name for a file"};
    const auto draft = QString("%1/%2-%3")
                           .arg(unfinished(root(folder)), QFileInfo(*path).fileName())
                           .arg(QCoreApplication::applicationPid());
    QFile file(draft);
    auto written = writeWholly(file, content);
    file.close();
    if (written && !replaceFile(draft, *path)) written = base::Error{2, "The file cannot be replaced"};
    if (!written) file.remove();
    return written;
}

bool QtFileStore::remove(base::Folder folder, std::string_view name) {
    const auto path = pathBelow(root(folder), name);
    return path && QFile::remove(*path);
}

bool QtFileStore::rename(base::Folder folder, std::string_view from, std::string_view to) {
    const auto source = pathBelow(root(folder), from);
    const auto target = pathBelow(root(folder), to);
    return source && target && QFileInfo(*source).isFile() && replaceFile(*source, *target);
}

std::vector<std::string> QtFileStore::list(base::Folder folder, std::string_view subfolder) const {
    const auto path = subfolder.empty() ? root(folder) : pathBelow(root(folder), subfolder);
    std::vector<std::string> names;
    if (path) {
        for (const auto& name : QDir(*path).entryList(QDir::Files)) names.push_back(name.toStdString());
    }
    std::ranges::sort(names);
    return names;
}

std::optional<base::Instant> QtFileStore::modified(base::Folder folder, std::string_view name) const {
    const auto path = pathBelow(root(folder), name);
    if (!path || !QFileInfo(*path).isFile()) return std::nullopt;
    return base::Instant(std::chrono::milliseconds(QFileInfo(*path).lastModified().toMSecsSinceEpoch()));
}

std::string QtFileStore::location(base::Folder folder, std::string_view name) const {
    return QDir::toNativeSeparators(pathBelow(root(folder), name).value_or(root(folder))).toStdString();
}

}  // namespace qt
