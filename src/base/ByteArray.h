// Bytes that a Value can hold, as the binary protocols send them.
#pragma once

#include <string>
#include <utility>

#include "base/Object.h"

namespace base {

class ByteArray final : public Object {
public:
    ByteArray() = default;
    explicit ByteArray(std::string content) : bytes(std::move(content)) {}

    std::string bytes;
};

}  // namespace base
