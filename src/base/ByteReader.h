// Reads numbers and texts from bytes, front to back, most significant byte first.
//
// Reading past the end never throws: it returns 0 or an empty value, and failed() is true from then on. So a
// decoder reads a whole record and checks once at its end:
//
//   ByteReader reader(bytes);
//   const auto id = reader.readUint32();
//   const auto name = reader.readBytes(reader.readUint16());
//   if (reader.failed()) return Error{...};
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

namespace base {

class ByteReader final {
public:
    // The bytes must outlive the reader.
    explicit ByteReader(std::string_view bytes) : mBytes(bytes) {}

    std::uint8_t readUint8() { return static_cast<std::uint8_t>(readNumber(1)); }
    std::uint16_t readUint16() { return static_cast<std::uint16_t>(readNumber(2)); }
    std::uint32_t readUint24() { return static_cast<std::uint32_t>(readNumber(3)); }
    std::uint32_t readUint32() { return static_cast<std::uint32_t>(readNumber(4)); }
    std::uint64_t readUint64() { return readNumber(8); }
    std::int16_t readInt16() { return static_cast<std::int16_t>(readUint16()); }
    std::int32_t readInt32() { return static_cast<std::int32_t>(readUint32()); }
    double readDouble();

    // A view into the bytes; empty when fewer are left.
    std::string_view readBytes(std::size_t count);
    void skip(std::size_t count) { readBytes(count); }

    // The next byte, without advancing; 0 at the end, which is not a failure.
    std::uint8_t peek() const { return atEnd() ? 0 : static_cast<std::uint8_t>(mBytes[mPosition]); }
    // The remaining bytes, without advancing.
    std::string_view rest() const { return mBytes.substr(mPosition); }

    std::size_t position() const { return mPosition; }
    void setPosition(std::size_t position);  // a position past the end fails the reader
    std::size_t available() const { return mBytes.size() - mPosition; }
    bool atEnd() const { return available() == 0; }

    bool failed() const { return mFailed; }
    // For decoders that find invalid content: fails the reader and discards the remaining bytes.
    void fail();

private:
    std::uint64_t readNumber(std::size_t size);

    std::string_view mBytes;
    std::size_t mPosition = 0;
    bool mFailed = false;
};

}  // namespace base
