// Finds the folder of texts, styles and images that belongs to the running program.
#pragma once

#include <QString>

#include "base/Result.h"

namespace qt {

// Takes `given` unless it is empty. Otherwise looks relative to the program's folder: where an installation puts
// the resources, then where they are in a checkout. The error names the places that were tried.
base::Result<QString> findResourceFolder(const QString& given, const QString& programFolder);

}  // namespace qt
