// Reads values in the stop-bit form: seven bits a byte, the highest first, and the last byte marked by its top bit.
// Reading past the end fails the reader.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/ByteReader.h"

namespace net {

class ByteArrayDecoderBase {
public:
    static double readLongInteger(base::ByteReader& in);   // without a sign; exact up to 2^53
    static double readScaledNumber(base::ByteReader& in);  // a power of ten, then its factor
    static std::optional<std::string> readASCIIString(base::ByteReader& in);

    static int unsignedByteToInteger(std::uint8_t byte) { return byte & 0x7F; }
    static bool unsignedByteToBoolean(std::uint8_t byte) { return (byte & 0x7F) == 1; }
    // Despite its name true for a byte that is not the last one of its value.
    static bool isStopFlagBitSet(std::uint8_t byte) { return (byte & 0x80) == 0; }

protected:
    static bool isNegative(std::int32_t value) { return (value & 0x40) != 0; }
};

}  // namespace net
