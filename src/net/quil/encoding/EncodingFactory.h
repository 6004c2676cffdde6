// Makes the encoding that the option "serialization" asks for by its letter.
#pragma once

#include <memory>
#include <string_view>

#include "net/quil/encoding/IMessageEncoding.h"

namespace net::quil {

class EncodingFactory {
public:
    static std::unique_ptr<IMessageEncoding> create(std::string_view letter);  // "x" or "c"; else none
};

}  // namespace net::quil
