// The files that are shipped with the client, read from their folder.
#pragma once

#include <QDir>

#include "base/Resources.h"

namespace qt {

class QtResources final : public base::Resources {
public:
    explicit QtResources(const QString& root) : mRoot(QDir(root).absolutePath()) {}

    std::optional<std::string> read(std::string_view path) const override;
    std::vector<std::string> list(std::string_view folder) const override;

private:
    const QString mRoot;
};

}  // namespace qt
