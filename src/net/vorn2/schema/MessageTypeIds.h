// The fixed ids by which binary messages name their types. The high half of an id is the project of the schema file
// that declares the type, the low half the position of the type in that file.
#pragma once

#include <cstdint>
#include <string_view>

#include "base/Result.h"

namespace net::vorn2 {

class MessageTypeIds {
public:
    static base::Result<std::uint32_t> nameToId(std::string_view name);
    static base::Result<std::string_view> idToName(std::uint32_t id);
};

}  // namespace net::vorn2
