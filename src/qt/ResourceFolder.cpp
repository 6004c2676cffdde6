#include "qt/ResourceFolder.h"

#include <QDir>
#include <QFileInfo>

namespace qt {

base::Result<QString> findResourceFolder(const QString& given, const QString& programFolder) {
    const auto besideProgram = [&](const char* path) { return QDir::cleanPath(programFolder + '/' + path); };
    const auto places = given.isEmpty() ? QStringList{besideProgram("../lib/trading-client/resources"),
                                                      besideProgram("../../../resources")}
                                        : QStringList{given};
    for (const auto& place : places) {
        if (QFileInfo(place + "/config/application.json").isFile()) return place;
    }
    return base::Error{0, "The client's resources were not found in " + places.join(" or ").toStdString() +
                              ". Install the client again, or name their folder with --resources."};
}

}  // namespace qt
