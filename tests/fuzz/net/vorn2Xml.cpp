// Any XML messages from a vorn2 server.
#include <cstdint>

#include "Vorn2Messages.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    net::vorn2::XmlMessageDecoder codec;
    applyVorn2Messages(codec, data, size);
    return 0;
}
