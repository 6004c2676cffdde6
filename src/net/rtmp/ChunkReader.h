// Puts messages together from the chunks of an RTMP connection.
//
//   reader.add(bytes);
//   while (auto message = reader.next()) handle(*message);
//   if (reader.failed()) close();
#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "net/rtmp/Message.h"

namespace base {
class ByteReader;
}

namespace net::rtmp {

class ChunkReader final {
public:
    // The limit for the bytes of unfinished messages; exceeding it fails the reader.
    static constexpr std::size_t maxPending = 32u << 20;

    void add(std::string_view bytes);
    std::optional<Message> next();

    // Call these when the other end announces them; both apply from the next chunk on.
    void setChunkSize(std::uint32_t size);
    void abort(std::uint32_t chunkStream);

    bool failed() const { return mFailed; }

private:
    // The fields that a chunk may omit when they are unchanged.
    struct Header {
        MessageType type{};
        std::uint32_t stream = 0;
        std::uint32_t length = 0;
        std::uint32_t time = 0;  // a time stamp or a delta
        bool longTime = false;
    };
    struct ChunkStream {
        Header header;
        std::uint32_t timestamp = 0;
        std::string content;
        bool known = false;
        bool open = false;  // a message has begun
    };

    bool readHeader();
    static void readMessageHeader(base::ByteReader& in, int format, Header& header);
    void begin(ChunkStream& stream, int format, const Header& header);
    void drop(ChunkStream& stream);

    std::string mInput;
    std::size_t mPosition = 0;  // in the input
    std::map<std::uint32_t, ChunkStream> mStreams;
    ChunkStream* mCurrent = nullptr;  // whose chunk is being read
    std::size_t mLeft = 0;            // of that chunk
    std::size_t mPending = 0;
    std::uint32_t mChunkSize = 128;
    bool mFailed = false;
};

}  // namespace net::rtmp
