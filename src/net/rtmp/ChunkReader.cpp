/*
 * Rebuilds whole RTMP messages from chunks, whose streams may be interleaved. The caller adds
 * bytes as they arrive and then calls next until it returns nothing. Each chunk stream keeps its
 * last header and partial content, while mCurrent and mLeft describe the chunk being read, so
 * input may break off anywhere. After a failure no further messages come out.
 */
#include "net/rtmp/ChunkReader.h"

#include <algorithm>
#include <utility>

#include "base/ByteReader.h"

namespace net::rtmp {
namespace {

// Bytes that are no RTMP would otherwise be taken for the begin of a message that never ends.
bool isMessageType(MessageType type) { return type >= MessageType::chunkSize && type <= MessageType::aggregate; }

}  // namespace

void ChunkReader::add(std::string_view bytes) {
    // Drops the bytes already used, so the buffer holds only what next has yet to read.
    mInput.erase(0, mPosition);
    mPosition = 0;
    mInput += bytes;
}

std::optional<Message> ChunkReader::next() {
    while (!mFailed && (mCurrent || readHeader())) {
        const auto taken = std::min(mLeft, mInput.size() - mPosition);
        mCurrent->content.append(mInput, mPosition, taken);
        mPosition += taken;
        mLeft -= taken;
        mPending += taken;
        // mPending sums the unfinished content of all chunk streams, so many half-sent messages
        // cannot add up beyond the limit.
        mFailed = mPending > maxPending;
        // The input ran out within the chunk; mCurrent stays set, and the next call goes on
        // without a header.
        if (mLeft > 0) break;
        auto& stream = *std::exchange(mCurrent, nullptr);
        // The chunk is complete but its message is not. With a chunk size of 128, a message of 300
        // bytes comes as 128, 128 and 44.
        if (stream.content.size() < stream.header.length) continue;
        Message message{stream.header.type, stream.header.stream, stream.timestamp, std::move(stream.content)};
        mPending -= message.content.size();
        stream.content.clear();
        stream.open = false;
        return message;
    }
    return std::nullopt;
}

// False while the header is not there as a whole.
bool ChunkReader::readHeader() {
    // Reads ahead without moving mPosition, so a header that is cut off is read again from its
    // start when more bytes are there.
    base::ByteReader in(std::string_view(mInput).substr(mPosition));
    const auto first = in.readUint8();
    const int format = first >> 6;
    std::uint32_t id = first & 63;
    if (id == 0) {
        id = 64 + in.readUint8();
    } else if (id == 1) {
        id = 64 + in.readUint8();
        // Low bits of 1 followed by the bytes 5 and 2 give 64 + 5 + 2 * 256 = 581.
        id += in.readUint8() * 256u;
    }
    if (in.failed()) return false;

    auto& stream = mStreams[id];
    if (!stream.known && format > 1) {  // leaves out what was never said
        mFailed = true;
        return false;
    }
    // Works on a copy, so that an incomplete or refused header leaves the stream as it was.
    auto header = stream.header;
    readMessageHeader(in, format, header);
    if (in.failed()) return false;
    if (!isMessageType(header.type)) {
        mFailed = true;
        return false;
    }
    mPosition += in.position();
    begin(stream, format, header);
    mCurrent = &stream;
    mLeft = std::min<std::size_t>(mChunkSize, header.length - stream.content.size());
    return true;
}

void ChunkReader::readMessageHeader(base::ByteReader& in, int format, Header& header) {
    constexpr std::uint32_t behindHeader = 0xFFFFFF;
    if (format == 3) {
        // Senders differ in whether they repeat a long time.
        if (header.longTime && in.available() < 4)
            in.fail();
        else if (header.longTime && base::ByteReader(in.rest()).readUint32() == header.time)
            in.skip(4);
        return;
    }
    header.time = in.readUint24();
    // What a format leaves out keeps its previous value: 1 keeps the message stream, 2 also the
    // length and type.
    if (format < 2) {
        header.length = in.readUint24();
        header.type = static_cast<MessageType>(in.readUint8());
    }
    if (format == 0) {
        header.stream = 0;
        for (int shift = 0; shift < 32; shift += 8)  // the only number with its lowest byte first
            header.stream |= static_cast<std::uint32_t>(in.readUint8()) << shift;
    }
    header.longTime = header.time == behindHeader;
    if (header.longTime) header.time = in.readUint32();
}

// Format 3 continues an open message; in all other cases a new one begins and unfinished content
// is dropped. Format 0 sets the time, the others add to it: 1000, then format 1 with 20 gives
// 1020, and a new message in format 3 gives 1040.
void ChunkReader::begin(ChunkStream& stream, int format, const Header& header) {
    if (stream.open && format == 3) return;
    drop(stream);
    stream.header = header;
    stream.timestamp = format == 0 ? header.time : stream.timestamp + header.time;
    stream.known = true;
    stream.open = true;
}

// The header is kept, since later chunks may still build on it.
void ChunkReader::drop(ChunkStream& stream) {
    mPending -= stream.content.size();
    stream.content.clear();
    stream.open = false;
}

void ChunkReader::setChunkSize(std::uint32_t size) {
    size &= 0x7FFFFFFF;
    // Chunks of size 0 would never bring a message forward. A new size counts from the next chunk
    // header on.
    mFailed = mFailed || size == 0;
    mChunkSize = size;
}

void ChunkReader::abort(std::uint32_t chunkStream) {
    if (const auto found = mStreams.find(chunkStream); found != mStreams.end()) drop(found->second);
}

}  // namespace net::rtmp
