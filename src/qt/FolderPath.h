// Keeps names from outside inside the folder that they belong to.
#pragma once

#include <QString>
#include <optional>
#include <string_view>

namespace qt {

// The path of a relative name below the root; none when the name would lead out of it or is hidden (".x").
std::optional<QString> pathBelow(const QString& root, std::string_view name);

}  // namespace qt
