#include "qt/QtTools.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

namespace qt {

base::Value QtTools::call(std::string_view function, const std::vector<base::Value>& arguments) {
    if (function == "canShareData") return !mFolder.isEmpty();
    if (function == "shareData") return save(arguments.at(0).toText(), arguments.at(2).toText());
    return {};
}

base::Value QtTools::save(const std::string& bytes, const std::string& fileName) const {
    const QDir folder(mFolder);
    const QFileInfo name(QString::fromStdString(fileName));
    QFile file(folder.filePath(name.fileName()));
    for (int copy = 2; file.exists(); ++copy)
        file.setFileName(folder.filePath(name.completeBaseName() + QString(" (%1).").arg(copy) + name.suffix()));
    if (!folder.mkpath(".") || !file.open(QFile::NewOnly, QFile::ReadOwner | QFile::WriteOwner)) return false;

    const auto size = static_cast<qint64>(bytes.size());
    if (file.write(bytes.data(), size) == size && file.flush()) return file.fileName().toStdString();
    file.remove();
    return false;
}

}  // namespace qt
