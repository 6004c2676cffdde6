// Collects numbers and texts as bytes, most significant byte first.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

namespace base {

class ByteWriter final {
public:
    void writeUint8(std::uint8_t value) { mBytes.push_back(static_cast<char>(value)); }
    void writeUint16(std::uint16_t value) { writeNumber(value, 2); }
    // The top eight bits of the value are dropped, so it must be below 2^24 to survive.
    void writeUint24(std::uint32_t value) { writeNumber(value, 3); }
    void writeUint32(std::uint32_t value) { writeNumber(value, 4); }
    void writeUint64(std::uint64_t value) { writeNumber(value, 8); }
    // The cast keeps the two's complement bits: -2 is written as FF FE, which
    // ByteReader::readInt16 turns back into -2.
    void writeInt16(std::int16_t value) { writeUint16(static_cast<std::uint16_t>(value)); }
    void writeInt32(std::int32_t value) { writeUint32(static_cast<std::uint32_t>(value)); }
    void writeDouble(double value);
    void writeBytes(std::string_view bytes) { mBytes.append(bytes); }

    std::size_t size() const { return mBytes.size(); }
    // The reference is valid only as long as the writer, and later writes change what it shows.
    const std::string& bytes() const& { return mBytes; }
    // Chosen for an expiring writer, as in std::move(writer).bytes(): it hands the content over
    // without a copy.
    std::string bytes() && { return std::move(mBytes); }

private:
    void writeNumber(std::uint64_t value, int size);

    std::string mBytes;
};

}  // namespace base
