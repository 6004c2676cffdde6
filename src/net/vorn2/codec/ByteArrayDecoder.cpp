/*
 * Writes and reads single field values in a compact byte format. Numbers are split into groups of
 * seven bits, highest first, and the last byte of a value carries the stop bit. Integers that are
 * not negative are stored plus one, which frees the stored 0 to mean null. Decimals are an
 * exponent followed by a mantissa. Writers return an error for a value they cannot represent, and
 * readers tell apart a value, a null and an error.
 */
#include "net/vorn2/codec/ByteArrayDecoder.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string_view>
#include <utility>

#include "model/TradingCalculator.h"

namespace net::vorn2 {

namespace {

using ReadResult = base::Result<base::Value>;

// In a signed number the last byte gives one of its seven bits to the sign, which leaves six for
// the value.
constexpr std::uint8_t groupBits = 0x7F, signBit = 0x40, lastGroupBits = 0x3F;
constexpr std::uint8_t nullDecimal = 0xC0, flagFalse = 0x81, flagTrue = 0x82;
// Five groups of seven bits are 35 bits, enough for a 32-bit number stored plus one.
constexpr std::size_t longestInteger = 5;  // bytes
constexpr int writtenDecimals = 5;
// Has to stay ten to the power of `writtenDecimals`: the mantissa is scaled by this number, while
// the other is sent as the exponent.
constexpr double unitsOfOne = 1e5;
constexpr double int32Max = std::numeric_limits<std::int32_t>::max();
constexpr double uint32Max = std::numeric_limits<std::uint32_t>::max();

base::Error valueError(const char* text) { return {0, text}; }

base::Result<void> writeByte(std::uint8_t byte, base::ByteWriter& out) {
    out.writeUint8(byte);
    return {};
}

bool isWholeBetween(const base::Value& value, double lowest, double highest) {
    // What is not a number becomes NaN, which fails the comparisons below and is so refused.
    const double number = value.isNumber() ? value.toNumber() : std::nan("");
    return number >= lowest && number <= highest && number == std::trunc(number);
}

// Writes a whole number as the groups before the last byte; nothing for 0.
void writeLeadingGroups(double number, base::ByteWriter& out) {
    if (number == 0) return;
    // The recursion writes the higher groups first: 300 gives the bytes 2 and 44.
    writeLeadingGroups(std::floor(number / 128), out);
    out.writeUint8(static_cast<std::uint8_t>(std::fmod(number, 128)));
}

base::Result<void> writeMagnitude(double magnitude, bool negative, base::ByteWriter& out) {
    // Only non-negative numbers are shifted by one. 100 is stored as 101, a group of 1 and a last
    // byte with 37; -100 is stored as 100, a group of 1 and a last byte with 36 and the sign bit.
    const double stored = negative ? magnitude : magnitude + 1;
    writeLeadingGroups(std::floor(stored / 64), out);
    const auto last = static_cast<std::uint8_t>(std::fmod(stored, 64));
    return writeByte(ByteArrayDecoder::STOP_BIT | (negative ? signBit : 0) | last, out);
}

// The bytes of the next value; empty if the data ends before its last byte.
std::string_view takeValueBytes(base::ByteReader& in) {
    const auto rest = in.rest();
    std::size_t length = 0;
    while (length < rest.size() && ByteArrayDecoder::isStopFlagBitSet(rest[length])) ++length;
    return in.readBytes(length + 1);
}

double leadingGroupsOf(std::string_view bytes) {
    double number = 0;
    for (std::size_t i = 0; i + 1 < bytes.size(); ++i) number = number * 128 + bytes[i];
    return number;
}

// A stored 0 with a positive sign, which is the null of an integer, gives -1.
double signedValueOf(std::string_view bytes) {
    const double stored = leadingGroupsOf(bytes) * 64 + (bytes.back() & lastGroupBits);
    // Subtracting from 0 makes a negative 0 a plain 0, where a negation would give -0.0.
    return (bytes.back() & signBit) != 0 ? 0 - stored : stored - 1;
}

// The sign bit is part of the test: a stored 0 with a negative sign is the number 0, not null.
bool isStoredZero(std::string_view bytes) { return (bytes.back() & groupBits) == 0 && leadingGroupsOf(bytes) == 0; }

base::Error endOfData() { return valueError("End of data was encountered."); }

base::Error tooLong(base::ByteReader& in) {
    // The reader is put into the failed state too, so a caller that looks only at `failed()`
    // notices the error.
    in.fail();
    return valueError("The number in the byte buffer is too long.");
}

double scaledValueOf(double mantissa, int exponent) {
    // A single division keeps the result as close as a double can be: 110025 gives 1.10025.
    if (exponent == -writtenDecimals) return mantissa / unitsOfOne;  // has five decimals as it is
    // Negative exponents divide by a positive power, since powers such as 0.001 have no exact
    // double. The exponent becomes a double before its sign is changed because the lowest int32
    // has no positive counterpart.
    const double value =
        exponent < 0 ? mantissa / std::pow(10.0, -double(exponent)) : mantissa * std::pow(10.0, exponent);
    return model::TradingCalculator::round(value, writtenDecimals);
}

}  // namespace

base::Result<void> ByteArrayDecoder::writeSignedInteger(const base::Value& value, base::ByteWriter& out) {
    // A lone stop bit is the stored 0, which `readSignedInteger` returns as null.
    if (!value.hasValue()) return writeByte(STOP_BIT, out);
    if (!isWholeBetween(value, -int32Max - 1, int32Max)) {
        return valueError("Invalid Signed Integer: the value is not signed integer.");
    }
    const double number = value.toNumber();
    // The ends of the int32 range pass the first check and are refused here, so the numbers
    // written run from -2147483646 to 2147483646.
    if (std::abs(number) >= int32Max) {
        return valueError("Invalid Signed Integer: the value is not representable as signed integer.");
    }
    return writeMagnitude(std::abs(number), number < 0, out);
}

base::Result<void> ByteArrayDecoder::writeUnsignedInteger(const base::Value& value, base::ByteWriter& out) {
    if (!value.hasValue()) return writeByte(STOP_BIT, out);
    if (!isWholeBetween(value, 0, uint32Max)) {
        return valueError("Invalid Unsigned Integer: the value is not unsigned integer.");
    }
    // Without a sign all seven bits of the last byte count: 127 is stored as 128, a group of 1 and
    // a last byte with 0. The shift makes 4294967294 the largest number that can be written.
    const double stored = value.toNumber() + 1;
    if (stored > uint32Max) return valueError("Invalid Unsigned Integer: the value is too large.");
    writeLeadingGroups(std::floor(stored / 128), out);
    return writeByte(STOP_BIT | static_cast<std::uint8_t>(std::fmod(stored, 128)), out);
}

base::Result<void> ByteArrayDecoder::writeLongInteger(const base::Value& value, base::ByteWriter& out) {
    if (!value.hasValue()) return writeByte(STOP_BIT, out);
    const double number = value.isNumber() ? value.toNumber() : std::nan("");
    if (!std::isfinite(number)) return valueError("Invalid Long Integer: the value is not Number.");
    // A fraction is cut off, not refused as in the other integer writers: 2.9 is written as 2.
    return writeMagnitude(std::trunc(std::abs(number)), number < 0, out);
}

base::Result<void> ByteArrayDecoder::writeScaledNumber(const base::Value& value, base::ByteWriter& out) {
    if (!value.hasValue()) return writeByte(nullDecimal, out);
    const double number = value.isNumber() ? value.toNumber() : std::nan("");
    // The product with 100000 may carry a small binary error, so it is rounded again to a whole
    // mantissa: 1.10025 becomes 110025.
    const double mantissa =
        std::round(model::TradingCalculator::round(std::abs(number), writtenDecimals) * unitsOfOne);
    // Checked before the exponent is written, so a refused value leaves no bytes in the output.
    if (!std::isfinite(mantissa)) return valueError("Invalid Scaled Number: the value is not Number.");
    out.writeUint8(STOP_BIT | signBit | writtenDecimals);  // the exponent -5
    return writeMagnitude(mantissa, number < 0, out);
}

base::Result<void> ByteArrayDecoder::writeBooleanInteger(const base::Value& value, base::ByteWriter& out) {
    if (!value.hasValue()) return writeByte(STOP_BIT, out);
    if (!value.boolean()) return valueError("Invalid Boolean Integer: the value is not boolean integer.");
    return writeByte(*value.boolean() ? flagTrue : flagFalse, out);
}

base::Result<void> ByteArrayDecoder::writeASCIIString(const base::Value& value, base::ByteWriter& out) {
    if (!value.hasValue()) return writeByte(STOP_BIT, out);
    if (!value.isText()) return valueError("Invalid ASCII String: the value is not String.");
    const std::string_view text = *value.text();
    // A byte with the stop bit would end the value early and shift all later fields; code 0 would read as no text.
    if (std::ranges::any_of(text, [](char each) { return each == 0 || (each & STOP_BIT) != 0; })) {
        return valueError("Invalid ASCII String: the value has a character that is not ASCII.");
    }
    if (text.empty()) {
        // Empty text needs two bytes, because a stop bit alone already means that there is no
        // text.
        out.writeUint8(0);
        return writeByte(STOP_BIT, out);
    }
    out.writeBytes(text.substr(0, text.size() - 1));
    // The last character carries the stop bit itself, so "AB" takes two bytes.
    return writeByte(STOP_BIT | text.back(), out);
}

ReadResult ByteArrayDecoder::readSignedInteger(base::ByteReader& in) {
    const auto bytes = takeValueBytes(in);
    if (bytes.empty()) return endOfData();
    if (bytes.size() > longestInteger) return tooLong(in);
    if (isStoredZero(bytes)) return base::Value(nullptr);
    const double number = signedValueOf(bytes);
    // Five bytes can hold 34 bits besides the sign, so the length check is not enough and the
    // range is tested before the cast.
    if (number > int32Max || number < -int32Max - 1) return tooLong(in);
    return base::Value(static_cast<std::int32_t>(number));
}

ReadResult ByteArrayDecoder::readUnsignedInteger(base::ByteReader& in) {
    const auto bytes = takeValueBytes(in);
    if (bytes.empty()) return endOfData();
    const double number = leadingGroupsOf(bytes) * 128 + (bytes.back() & groupBits) - 1;
    if (bytes.size() > longestInteger || number > uint32Max) return tooLong(in);
    // Taking off the shift turns the stored 0 into -1, which stands for null.
    return number < 0 ? base::Value(nullptr) : base::Value(number);
}

ReadResult ByteArrayDecoder::readLongInteger(base::ByteReader& in) {
    const auto bytes = takeValueBytes(in);
    if (bytes.empty()) return endOfData();
    if (isStoredZero(bytes)) return base::Value(nullptr);
    // There is no limit on the length: the number is a double, exact up to 2^53, and only an
    // overflow to infinity is refused.
    const double number = signedValueOf(bytes);
    if (!std::isfinite(number)) return tooLong(in);
    return base::Value(number);
}

ReadResult ByteArrayDecoder::readScaledNumber(base::ByteReader& in) {
    // The null has to be recognised before the exponent is read: `readSignedInteger` would take
    // this byte for an exponent of 0, and the bytes of the next field would be read as the
    // mantissa.
    if (in.peek() == nullDecimal) {
        in.skip(1);
        return base::Value(nullptr);
    }
    const auto exponent = readSignedInteger(in);
    if (!exponent) return exponent.error();
    auto mantissa = readLongInteger(in);
    // An error or a null of the mantissa becomes the result of the whole number.
    if (!mantissa || mantissa->isNull()) return mantissa;
    const double number = scaledValueOf(mantissa->toNumber(), exponent->toInt());
    if (!std::isfinite(number)) return tooLong(in);
    return base::Value(number);
}

ReadResult ByteArrayDecoder::readBooleanInteger(base::ByteReader& in) {
    const auto byte = in.readUint8();
    if (in.failed()) return endOfData();
    // Takes exactly one byte; a byte other than the two flags, such as a lone stop bit, reads as
    // null.
    return byte == flagTrue || byte == flagFalse ? base::Value(byte == flagTrue) : base::Value(nullptr);
}

ReadResult ByteArrayDecoder::readText(base::ByteReader& in) {
    auto text = readASCIIString(in);
    // The reader's state is tested first, so that data which ends early is not taken for a null
    // text.
    if (in.failed()) return endOfData();
    return text ? base::Value(std::move(*text)) : base::Value(nullptr);
}

}  // namespace net::vorn2
