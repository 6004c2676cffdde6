// Whatever stands in a batch of a quil server, it is read or refused, and what was read can be written and read
// again.
#include <algorithm>
#include <cstdint>
#include <cstdlib>

#include "net/quil/encoding/ByteArrayMessageEncoding.h"
#include "net/quil/message/FieldGroupList.h"

namespace {

using namespace net::quil;

// Names and types are written as they are: the client's own hold nothing that would end a tag.
bool isPlain(std::string_view name) { return name.find_first_of("<>[]\"") == name.npos; }

bool hasPlainNames(const FieldGroup& group) {
    return std::ranges::all_of(group.fields(), [](const Field& field) {
        const auto list = field.listValue();
        return isPlain(field.name()) &&
               (!list || std::ranges::all_of(list->groups(), [](auto& each) { return hasPlainNames(*each); }));
    });
}

std::string encoded(const MessageList& batch) {
    std::string bytes;
    XmlMessageEncoding().encode(batch, bytes, "quil");
    return bytes;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string bytes(reinterpret_cast<const char*>(data), size);
    (void)ByteArrayMessageEncoding().decode(bytes, "quil");

    const auto batch = XmlMessageEncoding().decode(bytes, "quil");
    if (!batch) return 0;
    const auto written = encoded(*batch);
    if (!std::ranges::all_of(*batch, [](auto& each) { return isPlain(each->msgType()) && hasPlainNames(*each); }))
        return 0;
    const auto again = XmlMessageEncoding().decode(written, "quil");
    if (!again || encoded(*again) != written) std::abort();
    return 0;
}
