// The byte vectors were typed from the protocol's description, independently of the codec.
#include <gtest/gtest.h>

#include <cmath>
#include <string>
#include <utility>

#include "net/vorn2/Hex.h"
#include "net/vorn2/codec/ByteArrayDecoder.h"

namespace net::vorn2 {

namespace {

struct StopBitForm {
    base::Result<void> (*write)(const base::Value&, base::ByteWriter&);
    base::Result<base::Value> (*read)(base::ByteReader&);
};
using Bits = ByteArrayDecoder;
constexpr StopBitForm asSigned{Bits::writeSignedInteger, Bits::readSignedInteger},
    asUnsigned{Bits::writeUnsignedInteger, Bits::readUnsignedInteger},
    asLong{Bits::writeLongInteger, Bits::readLongInteger},
    asDecimal{Bits::writeScaledNumber, Bits::readScaledNumber},
    asBoolean{Bits::writeBooleanInteger, Bits::readBooleanInteger}, asAscii{Bits::writeASCIIString, Bits::readText};

struct StopBitVector {
    StopBitForm form;
    base::Value value;
    const char* hex;
};

void expectWritten(const StopBitVector& vector) {
    base::ByteWriter out;
    EXPECT_TRUE(vector.form.write(vector.value, out).ok()) << vector.hex;
    EXPECT_EQ(out.bytes(), fromHex(vector.hex)) << vector.hex;
}

void expectRead(const StopBitVector& vector) {
    const auto bytes = fromHex(vector.hex) + "\x81";
    base::ByteReader in(bytes);
    const auto value = vector.form.read(in);
    ASSERT_TRUE(value.ok()) << vector.hex;
    EXPECT_TRUE(value->looselyEquals(vector.value)) << vector.hex << " reads as " << value->toText();
    EXPECT_EQ(in.available(), 1u) << vector.hex;
}

TEST(StopBit, writesAndReadsTheVectors) {
    const StopBitVector vectors[] = {
        {asSigned, nullptr, "80"},
        {asUnsigned, nullptr, "80"},
        {asLong, nullptr, "80"},
        {asBoolean, nullptr, "80"},
        {asAscii, nullptr, "80"},
        {asDecimal, nullptr, "C0"},
        {asSigned, 0, "81"},
        {asUnsigned, 0, "81"},
        {asLong, 0, "81"},
        {asSigned, 1, "82"},
        {asSigned, 62, "BF"},
        {asSigned, 63, "01 80"},
        {asSigned, -1, "C1"},
        {asSigned, -63, "FF"},
        {asSigned, -64, "01 C0"},
        {asSigned, 8190, "7F BF"},
        {asSigned, 8191, "01 00 80"},
        {asSigned, -8191, "7F FF"},
        {asSigned, -8192, "01 00 C0"},
        {asSigned, 134217726, "7F 7F 7F BF"},
        {asSigned, 134217727, "01 00 00 00 80"},
        {asSigned, 2147483646, "0F 7F 7F 7F BF"},
        {asSigned, -134217728, "01 00 00 00 C0"},
        {asSigned, -2147483646, "0F 7F 7F 7F FE"},
        {asUnsigned, 126, "FF"},
        {asUnsigned, 127, "01 80"},
        {asUnsigned, 16382, "7F FF"},
        {asUnsigned, 16383, "01 00 80"},
        {asUnsigned, 268435455, "01 00 00 00 80"},
        {asUnsigned, 4294967294., "0F 7F 7F 7F FF"},
        {asLong, 2147483647, "10 00 00 00 80"},
        {asLong, 17179869183., "01 00 00 00 00 80"},
        {asLong, -2147483647, "0F 7F 7F 7F FF"},
        {asLong, -2147483648., "10 00 00 00 C0"},
        {asLong, 2199023255550., "7F 7F 7F 7F 7F BF"},
        {asLong, 1099511627775., "40 00 00 00 00 80"},
        {asDecimal, 0, "C5 81"},
        {asDecimal, 1, "C5 0C 1A A1"},
        {asDecimal, -1, "C5 0C 1A E0"},
        {asDecimal, 1.23456, "C5 0F 09 81"},
        {asDecimal, 1.00029, "C5 0C 1A BE"},
        {asDecimal, 0.29, "C5 03 45 89"},
        {asDecimal, 1342.17727, "C5 01 00 00 00 80"},
        {asDecimal, 0.00001, "C5 82"},
        {asDecimal, -0.00001, "C5 C1"},
        {asDecimal, 0.00063, "C5 01 80"},
        {asBoolean, false, "81"},
        {asBoolean, true, "82"},
        {asAscii, "", "00 80"},
        {asAscii, "A", "C1"},
        {asAscii, "AB", "41 C2"},
    };
    for (const auto& vector : vectors) {
        expectWritten(vector);
        expectRead(vector);
    }
}

TEST(StopBit, roundsAndReadsFormsThatItNeverWrites) {
    expectWritten({asLong, 12.7, "8D"});
    expectWritten({asDecimal, 1.234566, "C5 0F 09 82"});
    expectRead({asDecimal, 1200, "83 8D"});
    expectRead({asDecimal, 12, "80 8D"});
    expectRead({asDecimal, 0.00002, "C6 91"});  // 16 millionths
    expectRead({asSigned, 0, "C0"});
    expectRead({asBoolean, nullptr, "05"});
    expectRead({asAscii, std::string("\0A", 2), "00 C1"});
}

TEST(StopBit, refusesValuesThatTheFormCannotCarryAndWritesNothing) {
    const std::pair<StopBitForm, base::Value> refused[] = {
        {asSigned, 2147483647}, {asSigned, -2147483647},   {asSigned, 1.5},    {asSigned, "1"},
        {asUnsigned, -1},       {asUnsigned, 4294967295.}, {asLong, true},     {asLong, std::nan("")},
        {asDecimal, "1"},       {asDecimal, HUGE_VAL},     {asDecimal, 1e308}, {asBoolean, 1},
        {asAscii, 1},           {asAscii, "Zürich"},
    };
    for (const auto& [form, value] : refused) {
        base::ByteWriter out;
        EXPECT_FALSE(form.write(value, out).ok()) << value.toText();
        EXPECT_EQ(out.size(), 0u) << value.toText();
    }
}

TEST(StopBit, failsOnCutOrOversizedNumbers) {
    const std::pair<StopBitForm, const char*> malformed[] = {
        {asSigned, "01 00 00 00 00 80"},
        {asUnsigned, "01 00 00 00 00 80"},
        {asSigned, "7F 7F 7F 7F BF"},
        {asUnsigned, "7F 7F 7F 7F FF"},
        {asSigned, "01 00"},
        {asLong, "01 00"},
        {asDecimal, "C5"},
        {asDecimal, "7F BF 85"},
        {asAscii, "41"},
        {asBoolean, ""},
    };
    for (const auto& [form, hex] : malformed) {
        const auto bytes = fromHex(hex);
        base::ByteReader in(bytes);
        EXPECT_FALSE(form.read(in).ok()) << hex;
    }
}

}  // namespace

}  // namespace net::vorn2
