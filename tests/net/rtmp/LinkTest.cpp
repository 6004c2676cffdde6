/*
 * Checks the RTMP link's handshake, its replies to protocol control messages and the input it
 * refuses. Each link of the fixture writes its bytes into a string, and the tests carry them to
 * the other end by hand. The constructor finishes the handshake first, since only what follows it
 * can be read as chunks by answersTo().
 */
#include "net/rtmp/Link.h"

#include <gtest/gtest.h>

namespace {

using net::rtmp::Link;
using net::rtmp::Message;
using net::rtmp::MessageType;
using namespace std::string_literals;

// Two ends joined without a socket; what the client sends once they are ready can be read as messages.
struct RtmpLinkTest : testing::Test {
    RtmpLinkTest() {
        client.start();
        while (!fromClient.empty() || !fromServer.empty()) {
            // The buffer is emptied before add() runs, so what a link writes while it reads lands
            // in a fresh string for the next round.
            server.add(std::exchange(fromClient, {}));
            client.add(std::exchange(fromServer, {}));
            while (server.next() || client.next()) {
            }
        }
    }

    std::vector<Message> answersTo(const Message& message) {
        server.send(message);
        client.add(std::exchange(fromServer, {}));
        EXPECT_FALSE(client.next());
        // A new reader knows no earlier chunks, so each batch of answers must be readable on its
        // own.
        net::rtmp::ChunkReader reader;
        reader.add(std::exchange(fromClient, {}));
        std::vector<Message> messages;
        while (auto answer = reader.next()) messages.push_back(*answer);
        return messages;
    }

    // Declared before the links, because their callbacks append to these strings.
    std::string fromClient, fromServer;
    Link client{Link::End::client, 1, [this](std::string_view bytes) { fromClient += bytes; }};
    Link server{Link::End::server, 2, [this](std::string_view bytes) { fromServer += bytes; }};
};

TEST_F(RtmpLinkTest, ShakesHands) {
    EXPECT_TRUE(client.ready() && server.ready());
    EXPECT_FALSE(client.failed() || server.failed());
}

TEST_F(RtmpLinkTest, AnswersPingsAndAcknowledgesWhatItReceived) {
    const std::vector<Message> pong{{MessageType::control, 0, 0, "\0\7\1\2\3\4"s}};
    EXPECT_EQ(answersTo({MessageType::control, 0, 0, "\0\6\1\2\3\4"s}), pong);
    EXPECT_TRUE(answersTo({MessageType::control, 0, 0, "\0\0\0\0\0\1"s}).empty()) << "a stream begins";
    // The first four bytes, 65536, come back as the client's window size.
    EXPECT_EQ(answersTo({MessageType::bandwidth, 0, 0, "\0\1\0\0\2"s}),
              (std::vector<Message>{{MessageType::windowSize, 0, 0, "\0\1\0\0"s}}));

    // More than a window came with the handshake, so the first acknowledgement goes out at once.
    EXPECT_EQ(answersTo({MessageType::windowSize, 0, 0, "\0\0\0\x40"s}).size(), 1u);
    EXPECT_TRUE(answersTo({MessageType::control, 0, 0, "\0\0\0\0\0\1"s}).empty());
    // The body of 70 bytes alone exceeds the window of 64, so another acknowledgement is due; the
    // six byte body before it was too short.
    const auto acknowledged = answersTo({MessageType::control, 0, 0, "\0\0\0\0\0\1"s + std::string(64, '\0')});
    ASSERT_EQ(acknowledged.size(), 1u);
    EXPECT_EQ(acknowledged[0].type, MessageType::acknowledgement);
}

TEST_F(RtmpLinkTest, RefusesOtherProtocolsAndTooLongMessages) {
    // 0x1000000 is one more than the largest length that fits into RTMP's three byte field.
    EXPECT_FALSE(client.send({MessageType::commandAmf0, 0, 0, std::string(0x1000000, 'x')}));
    Link other(Link::End::server, 1, [](std::string_view) {});
    other.add("GET / HTTP/1.1\r\n");
    EXPECT_TRUE(other.failed());
    answersTo({MessageType::chunkSize, 0, 0, "\0\0\0\0"s});
    EXPECT_TRUE(client.failed()) << "chunks of no size";
}

}  // namespace
