#include "qt/FolderPath.h"

#include <QStringList>
#include <algorithm>

namespace qt {

std::optional<QString> pathBelow(const QString& root, std::string_view name) {
    const auto text = QString::fromUtf8(name.data(), static_cast<qsizetype>(name.size()));
    const auto parts = text.split('/');
    const bool harmless = std::ranges::none_of(parts, [](const QString& part) {
        return part.isEmpty() || part.startsWith('.') || part.contains('\\') || part.contains(':') ||
               part.contains(QChar(0));
    });
    return harmless ? std::optional(root + '/' + text) : std::nullopt;
}

}  // namespace qt
