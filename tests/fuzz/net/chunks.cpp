// Messages come out the same however their chunks arrive, and calls in them can be read and written.
#include <cstdint>
#include <cstdlib>
#include <vector>

#include "net/rtmp/ChunkReader.h"
#include "net/rtmp/Command.h"

namespace {

using namespace net::rtmp;

// Reads the input once as a whole and once in pieces of three bytes, and demands equal messages
// from both. Those messages are then decoded, and commands among them encoded again.
std::vector<Message> messagesOf(std::string_view bytes, std::size_t step) {
    ChunkReader reader;
    std::vector<Message> messages;
    // The last piece may be shorter: 7 bytes go in as 3, 3 and 1. Empty input skips the loop, so
    // its step of 0 cannot make it endless.
    for (; !bytes.empty(); bytes.remove_prefix(std::min(step, bytes.size()))) {
        reader.add(bytes.substr(0, step));
        while (auto message = reader.next()) messages.push_back(std::move(*message));
    }
    return messages;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    const auto messages = messagesOf(bytes, bytes.size());
    if (messages != messagesOf(bytes, 3)) std::abort();
    for (const auto& message : messages) {
        decodeData(message);
        if (const auto command = decodeCommand(message)) encode(*command, ObjectEncoding::amf3);
    }
    return 0;
}
