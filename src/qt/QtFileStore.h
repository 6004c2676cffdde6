// Files of the application on disk. Each is written under another name, brought to the disk and then renamed.
#pragma once

#include <QString>

#include "base/FileStore.h"

namespace qt {

class QtFileStore final : public base::FileStore {
public:
    QtFileStore(QString storage, QString cache);
    // In the device's standard locations.
    static QtFileStore standard();
    static QString standardFolder();  // the trader's profile

    std::optional<std::string> read(base::Folder folder, std::string_view name) const override;
    base::Result<void> write(base::Folder folder, std::string_view name, std::string_view content) override;
    bool remove(base::Folder folder, std::string_view name) override;
    bool rename(base::Folder folder, std::string_view from, std::string_view to) override;
    std::vector<std::string> list(base::Folder folder, std::string_view subfolder) const override;
    std::optional<base::Instant> modified(base::Folder folder, std::string_view name) const override;
    std::string location(base::Folder folder, std::string_view name) const override;

private:
    const QString& root(base::Folder folder) const;

    QString mStorage;
    QString mCache;
};

}  // namespace qt
