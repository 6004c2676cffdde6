// Reads numbers and texts from bytes, front to back, most significant byte first.
//
// Reading past the end never throws: it gives 0 or nothing, and failed() is true from then on. So a decoder reads a
// whole record and asks once at its end:
//
//   ByteReader reader(bytes);
//   const auto id = reader.readUint32();
//   const auto name = reader.readText(reader.readUint16());
//   if (reader.failed())
//       return Error{...};
#pragma once

#include "base/Bytes.h"

namespace base {

class ByteReader final {
public:
    // The bytes must outlive the reader.
    explicit ByteReader(ByteView bytes) : mBytes(bytes) {}

    std::uint8_t readUint8();
    std::uint16_t readUint16();
    std::uint32_t readUint24();
    std::uint32_t readUint32();
    std::uint32_t readUint32LittleEndian();
    std::int16_t readInt16() { return static_cast<std::int16_t>(readUint16()); }
    std::int32_t readInt32() { return static_cast<std::int32_t>(readUint32()); }
    std::uint64_t readUint64();
    double readDouble();

    // Views into the bytes; empty when fewer are left.
    ByteView readBytes(std::size_t count);
    std::string_view readText(std::size_t count) { return viewText(readBytes(count)); }
    void skip(std::size_t count) { readBytes(count); }

    // The next byte without moving on; 0 at the end, which is no failure.
    std::uint8_t peek() const { return atEnd() ? 0 : mBytes[mPosition]; }

    std::size_t position() const { return mPosition; }
    // A position behind the end fails and leaves the reader where it is.
    void setPosition(std::size_t position);

    std::size_t available() const { return mBytes.size() - mPosition; }
    bool atEnd() const { return available() == 0; }
    // What is left, without moving on.
    ByteView rest() const { return mBytes.subspan(mPosition); }

    bool failed() const { return mFailed; }
    // For decoders that find wrong what they read: the rest then reads as nothing too.
    void fail();

private:
    template <class Number>
    Number readNumber(std::size_t size);

    ByteView mBytes;
    std::size_t mPosition = 0;
    bool mFailed = false;
};

}  // namespace base
