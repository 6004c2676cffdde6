// Any schema document: each type that loads can be created, written and read without harm.
#include <cstdint>

#include "net/vorn2/codec/ByteArrayMessageDecoder.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto registry =
        net::vorn2::MessageDescriptorRegistry::fromText({reinterpret_cast<const char*>(data), size});
    if (!registry) return 0;
    net::vorn2::ByteArrayMessageDecoder binary(registry);
    net::vorn2::XmlMessageDecoder xml(registry);
    for (const auto& type : registry->messages()) {
        type.validateGroupTypeFields(*registry);
        if (const auto message = binary.createMessage(type.name())) binary.encodeMessage(*message);
        xml.decodeMessage("<" + type.name() + "/>");
    }
    return 0;
}
