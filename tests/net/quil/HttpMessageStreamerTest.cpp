/*
 * Checks how messages are batched, packed and sent over HTTP, and how answers and failures come
 * back. The fixture is the streamer's client, so what arrives ends up in `received` or `failure`.
 * Each test sends, looks at the exchange that is still open through `waiting()`, and answers or
 * fails it, which lets the streamer go on with what has queued up meanwhile.
 */
#include "net/quil/transport/HttpMessageStreamer.h"

#include "net/quil/WireFixture.h"
#include "net/quil/transport/IMessageStreamerClient.h"

namespace net::quil {
namespace {

struct QuilStreamer : WireFixture, IMessageStreamerClient {
    void onMessages(const MessageList& messages) override { received = messages; }
    void onMessagesFailed(const MessageList&, const base::Error& error) override { failure = error.text; }

    std::shared_ptr<HttpMessageStreamer> makeStreamer() {
        auto made = std::make_shared<HttpMessageStreamer>(
            loop, http, "https://host/q", std::make_unique<XmlMessageEncoding>(), "quil", Milliseconds(60'000));
        made->setClient(this);
        return made;
    }

    std::string failure;
};

TEST_F(QuilStreamer, PacksLargeBatches) {
    const auto streamer = makeStreamer();
    // The size of the message with an empty field 58 is what surrounds the text. Filling the field
    // with `size - overhead` characters makes the encoded batch exactly 255 or 256 bytes, the last
    // plain and the first packed size. The name of the header tells the server which one it is.
    const auto overhead = encoded({makeMessage("g", {{"58", ""}})}).size();
    for (const std::size_t size : {255u, 256u}) {
        streamer->send(makeMessage("g", {{"58", std::string(size - overhead, 'x').c_str()}}));
        const auto& header = waiting()->request.headers.at(0);
        EXPECT_EQ(header.first, size < 256 ? "QUIL_HEADER" : "QUIL_HEADER_DEFLATE") << size;
        EXPECT_EQ(batchOf(waiting()->request).at(0)->text("58").size(), size - overhead);
        waiting()->answer(200,
                          size < 256 ? encoded({makeMessage("a")}) : base::deflate(encoded({makeMessage("b")})));
        EXPECT_EQ(received.at(0)->msgType(), size < 256 ? "a" : "b");
    }
}

TEST_F(QuilStreamer, RefusesAnswersThatUnpackToTooMuch) {
    const auto streamer = makeStreamer();
    // The first text is large, 17 MiB once unpacked. The second is far smaller but consists of
    // 300,000 line breaks, so size alone would not stop it.
    for (const auto& text : {std::string(17 << 20, ';'), std::string(300'000, '\n')}) {
        streamer->send(makeMessage("g"));
        waiting()->answer(200, base::deflate(encoded({makeMessage("U60", {{"58", text.c_str()}})})));
        EXPECT_TRUE(received.empty());
        // Taking the text out empties `failure`, so the second round can't pass on the error of
        // the first.
        EXPECT_NE(std::exchange(failure, {}), "");
    }
}

// Only one request is open at a time. Message 1 leaves at once, 2 and 3 wait for its end, and even
// a failure must send them on, together and in order. An empty error text gets a code and a
// wording of its own.
TEST_F(QuilStreamer, SendsWhatWaitsTogether) {
    const auto streamer = makeStreamer();
    for (const auto* type : {"1", "2", "3"}) streamer->send(makeMessage(type));
    EXPECT_EQ(http.exchanges.size(), 1u);
    waiting()->fail("");
    EXPECT_EQ(failure, "ORA-20104: unknown");
    ASSERT_EQ(http.exchanges.size(), 2u);
    const auto batch = batchOf(waiting()->request);
    ASSERT_EQ(batch.size(), 2u);
    EXPECT_EQ(batch[0]->msgType() + batch[1]->msgType(), "23");
}

// Headers come from the hosts descriptor: none of these may change what the request means.
TEST_F(QuilStreamer, LeavesOutHarmfulHeaders) {
    const auto streamer = makeStreamer();
    // Covers line breaks, a space or nothing in the name, a zero byte in the value, and names that
    // are refused in any case of letters. The last value needs its length given, as a plain
    // literal would end at the zero byte and be empty.
    const std::pair<std::string, std::string> harmful[] = {
        {"Accept-Encoding", "gzip"},
        {"X-A", "1\r\nHost: other"},
        {"X A", "1"},
        {"X-A\n", "1"},
        {"", "1"},
        {"host", "other"},
        {"CONTENT-LENGTH", "5"},
        {"Transfer-Encoding", "chunked"},
        {"X-A", std::string("\0", 1)},
    };
    for (const auto& [name, value] : harmful) streamer->addHeader(name, value);
    streamer->addHeader("quil_x", "a b");
    streamer->send(makeMessage("1"));
    const auto& headers = waiting()->request.headers;
    // Three are left: the streamer's own two, with the batch's header in front, and the one
    // harmless header added above.
    ASSERT_EQ(headers.size(), 3u);
    EXPECT_EQ(headers[1].first, "X-RIA");
    EXPECT_EQ(headers[2].first, "quil_x");
}

}  // namespace
}  // namespace net::quil
