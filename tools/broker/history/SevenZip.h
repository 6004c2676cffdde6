// Packs one file into a 7z archive.
#pragma once

#include <string>
#include <string_view>

namespace broker {

std::string sevenZip(const std::string& fileName,
                     std::string_view content);  // throws std::runtime_error on failure

}  // namespace broker
