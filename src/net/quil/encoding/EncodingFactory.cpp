/*
 * Maps the letter to a new encoding, owned by the caller; the comparison is exact, so "X" gives
 * null.
 */
#include "net/quil/encoding/EncodingFactory.h"

#include "net/quil/encoding/ByteArrayMessageEncoding.h"
#include "net/quil/encoding/XmlMessageEncoding.h"

namespace net::quil {

std::unique_ptr<IMessageEncoding> EncodingFactory::create(std::string_view letter) {
    if (letter == "x") return std::make_unique<XmlMessageEncoding>();
    if (letter == "c") return std::make_unique<ByteArrayMessageEncoding>();
    return nullptr;
}

}  // namespace net::quil
