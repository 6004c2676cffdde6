/*
 * Turns a message into the bytes of its chunks: one full header, then the content in pieces of at
 * most the chunk size, with a short header before each further piece. Nothing is remembered
 * between messages, so each one states its stream, length and time in full.
 */
#include "net/rtmp/ChunkWriter.h"

#include <algorithm>
#include <string_view>

#include "base/ByteWriter.h"

namespace net::rtmp {
namespace {

// Each kind of message has its own chunk stream, so that a long one does not delay other kinds.
std::uint8_t chunkStreamOf(const Message& message) {
    switch (message.type) {
        case MessageType::commandAmf0:
        case MessageType::commandAmf3:
            return 3;
        case MessageType::dataAmf0:
        case MessageType::dataAmf3:
            return 4;
        case MessageType::audio:
            return 5;
        case MessageType::video:
        case MessageType::aggregate:
            return 6;
        default:
            return 2;
    }
}

}  // namespace

std::string ChunkWriter::write(const Message& message) const {
    constexpr std::uint32_t behindHeader = 0xFFFFFF;
    constexpr std::uint8_t continued = 3 << 6;
    const auto chunkStream = chunkStreamOf(message);
    // A time from 0xFFFFFF on does not fit the 24-bit field, which then holds 0xFFFFFF, and the
    // 32-bit time follows the header of each chunk.
    const bool longTime = message.timestamp >= behindHeader;

    base::ByteWriter out;
    out.writeUint8(chunkStream);
    out.writeUint24(std::min(message.timestamp, behindHeader));
    out.writeUint24(static_cast<std::uint32_t>(message.content.size()));
    out.writeUint8(static_cast<std::uint8_t>(message.type));
    for (int shift = 0; shift < 32; shift += 8) out.writeUint8(static_cast<std::uint8_t>(message.stream >> shift));
    if (longTime) out.writeUint32(message.timestamp);

    std::string_view left = message.content;
    // The test comes after the write, so an empty message still gets its header and 256 bytes at a
    // chunk size of 128 make two chunks, without an empty third.
    while (true) {
        const auto chunk = left.substr(0, mChunkSize);
        out.writeBytes(chunk);
        left.remove_prefix(chunk.size());
        if (left.empty()) return std::move(out).bytes();
        out.writeUint8(continued | chunkStream);
        if (longTime) out.writeUint32(message.timestamp);
    }
}

}  // namespace net::rtmp
