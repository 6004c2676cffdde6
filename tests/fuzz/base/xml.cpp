// A document that is read, written and read again stays the same.
#include <cstdint>
#include <cstdlib>

#include "base/XmlNode.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto root = base::XmlNode::parse({reinterpret_cast<const char*>(data), size});
    if (!root) return 0;
    const auto again = base::XmlNode::parse((*root)->toText());
    if (!again || !(*again)->equals(**root)) std::abort();
    return 0;
}
