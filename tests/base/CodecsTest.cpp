// Bytes, zlib streams, digests, Base64 and encryption.
#include <gtest/gtest.h>

#include <random>

#include "base/Base64.h"
#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/Digests.h"
#include "base/Encryption.h"
#include "base/Zlib.h"

namespace {

using namespace std::string_literals;
using namespace std::string_view_literals;

TEST(Bytes, AreWrittenInNetworkOrder) {
    base::ByteWriter writer;
    writer.writeUint8(0x81);
    writer.writeInt16(-2);
    writer.writeUint24(0x010203);
    writer.writeInt32(-2);
    writer.writeDouble(-1.5);
    writer.writeBytes("end");
    const auto bytes = std::move(writer).bytes();
    // In order: 81, fffe for -2 in two bytes, 010203, fffffffe for -2 in four, eight bytes for the
    // double, and 656e64 for "end".
    EXPECT_EQ(base::toHex(bytes), "81fffe010203fffffffebff8000000000000656e64");

    base::ByteReader reader(bytes);
    EXPECT_EQ(reader.peek(), 0x81);
    EXPECT_EQ(reader.readUint8(), 0x81);
    EXPECT_EQ(reader.readInt16(), -2);
    EXPECT_EQ(reader.readUint24(), 0x010203u);
    EXPECT_EQ(reader.readInt32(), -2);
    EXPECT_EQ(reader.readDouble(), -1.5);
    // rest() does not move the position, or the next line could not read the same three bytes
    // again.
    EXPECT_EQ(reader.rest(), "end");
    EXPECT_EQ(reader.readBytes(3), "end");
    EXPECT_TRUE(reader.atEnd());
    EXPECT_FALSE(reader.failed());
}

TEST(Bytes, ReadingPastTheEndFailsForGood) {
    base::ByteReader reader("\x01\x02\x03"sv);
    // Four bytes are wanted and three are there, so the result is 0 and the reader has failed.
    EXPECT_EQ(reader.readUint32(), 0u);
    EXPECT_TRUE(reader.failed());
    EXPECT_EQ(reader.readUint8(), 0u) << "no number is pieced together from what was left";
    // Going back to the start does not clear the failure. A caller can therefore read a whole
    // structure and ask failed() once at the end.
    reader.setPosition(0);
    EXPECT_EQ(reader.readUint8(), 0u);

    base::ByteReader far("ab");
    // The largest count there is: it must be refused by comparing it with what is left, not by
    // trying to read.
    EXPECT_EQ(far.readBytes(static_cast<std::size_t>(-1)), "");
    EXPECT_TRUE(far.failed());
    base::ByteReader jump("ab");
    // A position behind the end fails at once, before anything is read.
    jump.setPosition(3);
    EXPECT_TRUE(jump.failed());
}

TEST(Zlib, UnpacksWhatItPackedUpToABound) {
    // The suffix s keeps the zero byte; a plain literal would end in front of it. The text has
    // 100,004 bytes.
    const std::string text = std::string(100'000, 'a') + "\0end"s;
    const auto packed = base::deflate(text);
    EXPECT_LT(packed.size(), 200u);
    EXPECT_EQ(base::inflate(packed), text);
    // Bytes after the end of the stream are ignored, while a stream that lacks even its last byte
    // is refused below.
    EXPECT_EQ(base::inflate(packed + "more"), text);
    // The bound is inclusive: 100,004 bytes may come out with a bound of 100,004, but not with
    // 100,003.
    EXPECT_EQ(base::inflate(packed, text.size()), text);
    EXPECT_FALSE(base::inflate(packed, text.size() - 1));
    EXPECT_FALSE(base::inflate(packed.substr(0, packed.size() - 1)));
    EXPECT_FALSE(base::inflate(""));
    EXPECT_FALSE(base::inflate("<?xml version='1.0'?>"));
    // An empty text is a valid result and differs from the empty optional that reports a failure.
    EXPECT_EQ(base::inflate(base::deflate("")), "");
}

TEST(Digests, AreThoseOfTheStandards) {
    constexpr struct {
        std::string_view text, sha1, md5, md2;
    } cases[] = {
        {"", "da39a3ee5e6b4b0d3255bfef95601890afd80709", "d41d8cd98f00b204e9800998ecf8427e",
         "8350e5a3e24c153df2275c9f80692773"},
        {"abc", "a9993e364706816aba3e25717850c26c9cd0d89d", "900150983cd24fb0d6963f7d28e17f72",
         "da853b0d3f88d99b30283a69e6ded6bb"},
    };
    for (const auto& [text, sha1, md5, md2] : cases) {
        EXPECT_EQ(base::toHex(base::sha1(text)), sha1);
        EXPECT_EQ(base::toHex(base::md5(text)), md5);
        EXPECT_EQ(base::toHex(base::md2(text)), md2);
    }
}

TEST(Base64, WritesAndReads) {
    // The bytes fb ff bf split into the six-bit numbers 62, 63, 62, 63, which covers both signs of
    // the alphabet, + and /.
    constexpr std::pair<std::string_view, std::string_view> cases[] = {
        {"", ""},           {"f", "Zg=="},        {"fo", "Zm8="},
        {"foo", "Zm9v"},    {"foob", "Zm9vYg=="}, {"\xFB\xFF\xBF", "+/+/"},
        {"\0\0"sv, "AAA="},
    };
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(base::toBase64(bytes), text);
        EXPECT_EQ(base::fromBase64(text), bytes);
    }
    // White space is skipped wherever it stands, even between two padding signs.
    EXPECT_EQ(base::fromBase64(" Zm9v\r\nYg= =\n"), "foob");
    // Padding must be complete and may only stand at the very end, and the - of the URL alphabet
    // is not accepted.
    for (const auto text :
         {"Z", "Zg", "Zg=", "Zg===", "=", "====", "Zm=v", "Zm8=Zm8=", "Zm9v!", "Zm9-", "\xC3\xA9=="})
        EXPECT_FALSE(base::fromBase64(text)) << text;
}

TEST(Encryption, GivesATextBackOnlyWithItsKeyAndNameAndUndamaged) {
    const auto key = base::newEncryptionKey();
    const auto bytes = base::encrypt("password", "trader", key);
    EXPECT_EQ(base::decrypt(bytes, "trader", key), "password");
    EXPECT_EQ(base::decrypt(base::encrypt("", "trader", key), "trader", key), "");
    // The same text, name and key give different bytes each time, so encrypted values cannot be
    // compared to see whether their texts are equal.
    EXPECT_NE(base::encrypt("password", "trader", key), bytes);

    // The name takes part in the encryption, so bytes made for one name do not open under another.
    EXPECT_EQ(base::decrypt(bytes, "other", key), std::nullopt);
    EXPECT_EQ(base::decrypt(bytes, "trader", base::newEncryptionKey()), std::nullopt);
    EXPECT_EQ(base::decrypt(bytes, "trader", ""), std::nullopt);
    // Flips the lowest bit of each byte in turn and also cuts the bytes at each shorter length, so
    // no position goes unchecked.
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        auto damaged = bytes;
        damaged[i] ^= 1;
        EXPECT_EQ(base::decrypt(damaged, "trader", key), std::nullopt) << i;
        EXPECT_EQ(base::decrypt(bytes.substr(0, i), "trader", key), std::nullopt) << i;
    }
}

}  // namespace
