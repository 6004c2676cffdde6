// Collects numbers and texts as bytes, most significant byte first.
#pragma once

#include "base/Bytes.h"

#include <utility>

namespace base {

class ByteWriter final {
public:
    void writeUint8(std::uint8_t value) { mBytes.push_back(value); }
    void writeUint16(std::uint16_t value) { writeNumber(value, 2); }
    void writeUint24(std::uint32_t value) { writeNumber(value, 3); }
    void writeUint32(std::uint32_t value) { writeNumber(value, 4); }
    void writeUint32LittleEndian(std::uint32_t value);
    void writeInt16(std::int16_t value) { writeUint16(static_cast<std::uint16_t>(value)); }
    void writeInt32(std::int32_t value) { writeUint32(static_cast<std::uint32_t>(value)); }
    void writeUint64(std::uint64_t value) { writeNumber(value, 8); }
    void writeDouble(double value);
    void writeBytes(ByteView bytes) { mBytes.insert(mBytes.end(), bytes.begin(), bytes.end()); }
    void writeText(std::string_view text) { writeBytes(viewBytes(text)); }

    std::size_t size() const { return mBytes.size(); }
    const Bytes& bytes() const& { return mBytes; }
    Bytes bytes() && { return std::move(mBytes); }

private:
    void writeNumber(std::uint64_t value, int size);

    Bytes mBytes;
};

}  // namespace base
