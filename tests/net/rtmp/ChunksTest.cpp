// Bytes on the wire, as the protocol's document gives them.
#include <gtest/gtest.h>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/Digests.h"
#include "base/Record.h"
#include "base/XmlNode.h"
#include "net/rtmp/Address.h"
#include "net/rtmp/Amf0.h"
#include "net/rtmp/ChunkReader.h"
#include "net/rtmp/ChunkWriter.h"

namespace {

using base::Value;
using net::rtmp::ChunkReader;
using net::rtmp::ChunkWriter;
using net::rtmp::Message;
using net::rtmp::MessageType;

// Turns pairs of hex digits into bytes. Blanks may stand between pairs but not inside one: i++
// steps over the first digit and the loop over the second. In "c4 01" the pairs are taken at 0 and
// 3. Other characters make stoi throw.
std::string bytesOf(std::string_view digits) {
    std::string bytes;
    for (std::size_t i = 0; i < digits.size(); ++i)
        if (digits[i] != ' ')
            bytes += static_cast<char>(std::stoi(std::string(digits.substr(i++, 2)), nullptr, 16));
    return bytes;
}

std::vector<Message> readChunks(std::string_view bytes, std::size_t step, bool expectFailure = false) {
    ChunkReader reader;
    std::vector<Message> messages;
    // The bytes arrive in pieces of the given size, and the reader is emptied after each one. With
    // a step of 1 every header and every body is interrupted at each possible place.
    for (std::size_t i = 0; i < bytes.size(); i += step) {
        reader.add(bytes.substr(i, step));
        while (auto message = reader.next()) messages.push_back(*message);
    }
    EXPECT_EQ(reader.failed(), expectFailure);
    return messages;
}

TEST(RtmpChunks, AreCutAndPutTogetherAgain) {
    // The four bytes of the stream number differ, so that their order shows: it is the one number
    // in the header that goes out with its low byte first.
    const Message message{MessageType::commandAmf0, 0x01020304, 5, std::string(300, 'x')};
    const auto bytes = ChunkWriter().write(message);
    const auto x = [](int count) { return std::string(count, 'x'); };
    // 300 bytes are cut into 128, 128 and 44. The first chunk has the full header, with 00012c for
    // the length; the others have just c3, which is form 3 on chunk stream 3.
    EXPECT_EQ(bytes,
              bytesOf("03 000005 00012c 14 04030201") + x(128) + bytesOf("c3") + x(128) + bytesOf("c3") + x(44));
    // This time doesn't fit into the three bytes of the header and needs the four extra ones.
    const Message late{MessageType::dataAmf3, 1, 0x01000000, std::string(200, 'y')};
    // Without a body there is nothing to wait for, yet the message must still come out.
    const Message empty{MessageType::commandAmf3, 0, 0, ""};
    // Each writer is new and knows of no earlier message, so each message starts with a full
    // header.
    const auto all = bytes + ChunkWriter().write(late) + ChunkWriter().write(empty) + ChunkWriter().write(late);
    for (const std::size_t step : {1, 7, 10'000})
        EXPECT_EQ(readChunks(all, step), (std::vector{message, late, empty, late})) << step;
}

TEST(RtmpChunks, LeaveOutWhatIsAsBefore) {
    // The top two bits of the first byte tell how much of the header is left out: 05, 45, 85 and
    // c5 are forms 0 to 3 on chunk stream 5. If the low six bits are 0, one byte plus 64 gives the
    // number, so c0 is 192 + 64 = 256. If they are 1, two bytes follow, low one first: 0 + 1 * 256
    // + 64 = 320.
    const auto bytes = bytesOf(
        "05 000064 000002 12 01000000 6131"     // stream 5 in full
        "45 00000a 000001 12 62"                // without the message stream
        "85 00000a 63"                          // only a step in time
        "c5 64"                                 // nothing at all
        "00 c0 000001 000001 14 00000000 65"    // chunk stream 256
        "01 0001 000002 000001 14 00000000 66"  // chunk stream 320
        "c5 65");
    const auto data = [](std::uint32_t time, std::string text) {
        return Message{MessageType::dataAmf0, 1, time, std::move(text)};
    };
    // The first time is absolute, 0x64 = 100, and the later ones add a step of 10. Form 3 repeats
    // that step, giving 130, and still does so with 140 after two other chunk streams came in
    // between.
    const std::vector<Message> expected{data(100, "a1"),
                                        data(110, "b"),
                                        data(120, "c"),
                                        data(130, "d"),
                                        {MessageType::commandAmf0, 0, 1, "e"},
                                        {MessageType::commandAmf0, 0, 2, "f"},
                                        data(140, "e")};
    EXPECT_EQ(readChunks(bytes, 1), expected);
}

TEST(RtmpChunks, SomeSendersDontRepeatALongTime) {
    ChunkWriter writer;
    const Message message{MessageType::dataAmf0, 1, 0x01000000, std::string(130, 'x')};
    auto bytes = writer.write(message);
    // The second chunk of this message begins with c4, followed by the long time once more. Taking
    // out those four bytes gives what the other senders write.
    const auto repeated = bytes.rfind(bytesOf("c4 01000000"));
    ASSERT_NE(repeated, std::string::npos);
    bytes.erase(repeated + 1, 4);
    // Only two bytes of the body are left after c4, fewer than a time has. The message that
    // follows gives the reader enough to look at, and also shows that it is still in step.
    bytes += bytesOf("02 000000 000004 03 00000000 00000000");
    const auto messages = readChunks(bytes, 1000);
    ASSERT_EQ(messages.size(), 2u);
    EXPECT_EQ(messages[0], message);
}

TEST(RtmpChunks, HostileOnesFail) {
    EXPECT_TRUE(readChunks(bytesOf("c3 00"), 1, true).empty()) << "it continues what never began";
    // Form 2 has only a step in time, so it too needs an earlier message on its chunk stream.
    EXPECT_TRUE(readChunks(bytesOf("83 000000"), 1, true).empty());
    EXPECT_TRUE(readChunks(bytesOf("03 000000 ffffff 4c 00000000"), 1, true).empty()) << "there is no such type";
    // Long messages that all begin and never end.
    ChunkReader reader;
    // The messages announce 0xFFFFFF bytes and the chunk holds one less, so each of them lacks a
    // single byte and stays in memory, at about 16 MB. The reader has to give up by the fourth.
    reader.setChunkSize(0xFFFFFE);
    const std::string piece(0xFFFFFE, 'x');
    for (int stream = 3; stream < 7 && !reader.failed(); ++stream) {
        reader.add(static_cast<char>(stream) + bytesOf("000000 ffffff 14 00000000") + piece);
        EXPECT_FALSE(reader.next());
    }
    EXPECT_TRUE(reader.failed());
}

// Each value is written, compared byte by byte and read back. The numbers in the record go out as
// doubles, since AMF0 has no integers, and its fields keep their order.
TEST(RtmpValues, KeepTheOrderOfTheDocument) {
    const auto record = std::make_shared<base::Record>(base::Record{{"a", 1}, {"b", nullptr}});
    const std::pair<Value, std::string_view> cases[] = {
        {1.5, "00 3ff8000000000000"},
        {true, "01 01"},
        {"é", "02 0002 c3a9"},
        {nullptr, "05"},
        {Value(), "06"},
        {base::CivilTime(1000), "0b 408f400000000000 0000"},
        {record, "03 0001 61 00 3ff0000000000000 0001 62 05 0000 09"},
        {std::make_shared<base::ValueList>(std::vector<Value>{true, "x"}), "0a 00000002 0101 02 0001 78"},
        {base::XmlNode::element("a"), "0f 00000004 3c612f3e"},
    };
    for (const auto& [value, hex] : cases) {
        base::ByteWriter out;
        net::rtmp::Amf0Writer writer(out, net::rtmp::ObjectEncoding::amf0);
        writer.write(value);
        EXPECT_FALSE(writer.failed());
        EXPECT_EQ(base::toHex(out.bytes()), base::toHex(bytesOf(hex)));
        base::ByteReader in(out.bytes());
        const auto read = net::rtmp::Amf0Reader(in).read();
        EXPECT_TRUE(in.atEnd() && !in.failed()) << hex;
        // Compared apart from the text, so that null and the empty Value each have to come back as
        // themselves.
        EXPECT_EQ(read.kind(), value.kind()) << hex;
        EXPECT_EQ(read.toText(), value.toText()) << hex;
    }
}

TEST(RtmpValues, OthersAreReadAndBadOnesRefused) {
    // A failure becomes the text "failed", so good and bad inputs can be compared in the same way.
    const auto read = [](std::string_view hex) {
        const auto bytes = bytesOf(hex);
        base::ByteReader in(bytes);
        const auto value = net::rtmp::Amf0Reader(in).read();
        return in.failed() ? Value("failed") : value;
    };
    // The announced count of 9 is not relied on: there is one entry, and the end marker decides.
    EXPECT_EQ(read("08 00000009 0001 61 0101 0000 09").object<base::Record>()->get("a"), Value(true));
    EXPECT_EQ(read("10 0001 43 0001 61 0101 0000 09").object<base::Record>()->get("a"), Value(true));
    EXPECT_EQ(read("0c 00000002 6162"), Value("ab"));
    EXPECT_EQ(read("11 04 05"), Value(5)) << "the newer form inside";
    // References count the objects in the order they begin: the list is 0 and the empty record 1,
    // so the second item must be the first one again.
    const auto list = read("0a 00000002 03 0000 09 07 0001").object<base::ValueList>();
    ASSERT_TRUE(list);
    EXPECT_EQ(list->items[0], list->items[1]);
    std::string nested;
    for (int i = 0; i < 1000; ++i) nested += "0a00000001";
    // Among these are values cut off in the middle, a count far beyond the bytes that follow, a
    // reference to nothing, and a list that would contain itself.
    for (const std::string hex : {"", "00 3ff8", "02 0005 61", "03 0001", "03 0001 61 05", "0a ffffffff 05",
                                  "07 0000", "0a 00000001 07 0000", "0c ffffffff", "11", "ff", nested.c_str()})
        EXPECT_EQ(read(hex), Value("failed")) << hex.substr(0, 40);
}

TEST(RtmpValues, OfOneMessageAreLimited) {
    const auto listOf = [](const std::string& hex, std::uint32_t count) {
        base::ByteWriter out;
        out.writeUint8(0x0a);
        out.writeUint32(count);
        for (std::uint32_t i = 0; i < count; ++i) out.writeBytes(bytesOf(hex));
        base::ByteReader in(out.bytes());
        const auto value = net::rtmp::Amf0Reader(in).read();
        return !in.failed() && value.object<base::ValueList>();
    };
    // A list of three nulls in AMF3, which makes four values. 130'000 of them are 520'000 values,
    // though the outer list has far fewer items than the 400'000 accepted above: what is inside
    // the newer form counts too.
    const std::string fourInTheNewForm = "11 09 07 01 01 01 01";
    EXPECT_TRUE(listOf("05", 400'000));
    EXPECT_FALSE(listOf("05", 600'000));
    EXPECT_FALSE(listOf(fourInTheNewForm, 130'000));
}

TEST(RtmpAddress, IsTakenApart) {
    // The url sent on has its scheme in lower case and rtmp2 turned into rtmp, and names a port
    // only if one was given. The application keeps its query. An IPv6 host loses its brackets for
    // the socket but not in the url.
    constexpr struct {
        std::string_view url, host;
        int port;
        bool secure;
        std::string_view application, sent;
    } cases[] = {
        {"rtmp://host/a", "host", 1935, false, "a", "rtmp://host/a"},
        {"rtmp2://host:80/a/b?c=d", "host", 80, false, "a/b?c=d", "rtmp://host:80/a/b?c=d"},
        {"RTMPS://host", "host", 443, true, "", "rtmps://host"},
        {"rtmp://[::1]:99/a", "::1", 99, false, "a", "rtmp://[::1]:99/a"},
        {"rtmp://[::1]/a", "::1", 1935, false, "a", "rtmp://[::1]/a"},
    };
    for (const auto& row : cases) {
        const auto address = net::rtmp::parseAddress(row.url);
        ASSERT_TRUE(address.ok()) << row.url;
        EXPECT_EQ(address->socket.host, row.host);
        EXPECT_EQ(address->socket.port, row.port);
        EXPECT_EQ(address->socket.secure, row.secure);
        EXPECT_EQ(address->application, row.application);
        EXPECT_EQ(address->url, row.sent);
    }
    // Refused are a missing or foreign scheme, an empty host, and a port that is 0, no number or
    // above 65535.
    for (const auto url : {"", "host", "http://host/a", "rtmp://", "rtmp:///a", "rtmp://host:0/a",
                           "rtmp://host:x/a", "rtmp://host:99999/a", "rtmp://:80/a"})
        EXPECT_FALSE(net::rtmp::parseAddress(url).ok()) << url;
}

}  // namespace
