// The files that come with the client: texts, descriptors, schemas, pictures. The content never changes.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace base {

class Resources {
public:
    virtual ~Resources() = default;

    virtual std::optional<std::string> read(std::string_view path) const = 0;  // "options/config.xml"
    virtual std::vector<std::string> list(
        std::string_view folder) const = 0;  // full paths of all files below, sorted
};

}  // namespace base
