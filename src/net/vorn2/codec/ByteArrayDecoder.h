// Reads and writes the nullable stop-bit forms of binary messages. A null value stands for "no value".
//
// A writer that refuses its value appends nothing. A reader that meets the end of the data, or a number that is too
// large for its form, fails the byte reader.
#pragma once

#include <cstdint>

#include "base/ByteWriter.h"
#include "base/Result.h"
#include "base/Value.h"
#include "net/session/price/ByteArrayDecoderBase.h"

namespace net::vorn2 {

class ByteArrayDecoder : public ByteArrayDecoderBase {
public:
    static constexpr std::uint8_t STOP_BIT = 0x80;

    static base::Result<void> writeSignedInteger(const base::Value& value, base::ByteWriter& out);
    static base::Result<void> writeUnsignedInteger(const base::Value& value, base::ByteWriter& out);
    static base::Result<void> writeLongInteger(const base::Value& value,
                                               base::ByteWriter& out);  // drops a fraction
    static base::Result<void> writeScaledNumber(const base::Value& value, base::ByteWriter& out);  // five decimals
    static base::Result<void> writeBooleanInteger(const base::Value& value, base::ByteWriter& out);
    static base::Result<void> writeASCIIString(const base::Value& value, base::ByteWriter& out);
    static void writeStopFlagBit(base::ByteWriter& out) { out.writeUint8(STOP_BIT); }

    static base::Result<base::Value> readSignedInteger(base::ByteReader& in);
    static base::Result<base::Value> readUnsignedInteger(base::ByteReader& in);  // as a real, for its range
    static base::Result<base::Value> readLongInteger(base::ByteReader& in);
    static base::Result<base::Value> readScaledNumber(base::ByteReader& in);
    static base::Result<base::Value> readBooleanInteger(base::ByteReader& in);
    static base::Result<base::Value> readText(base::ByteReader& in);  // `readASCIIString` as a value
};

}  // namespace net::vorn2
