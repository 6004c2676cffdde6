// One end of an RTMP connection below the command level: handshake, chunks and protocol control messages. It has no
// socket: bytes come in through `add` and go out through the function given.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "net/rtmp/ChunkReader.h"
#include "net/rtmp/ChunkWriter.h"

namespace net::rtmp {

class Link final {
public:
    enum class End { client, server };
    using Send = std::function<void(std::string_view bytes)>;

    // The seed generates the handshake bytes that the other end must echo.
    Link(End end, std::uint32_t seed, Send send);

    // The client begins; the server waits for it.
    void start();

    void add(std::string_view bytes);
    // The next message that is not for the link itself.
    std::optional<Message> next();

    // The handshake is done: messages may go out.
    bool ready() const { return mState == State::ready; }
    // The other end does not speak our version of RTMP. No further messages are returned.
    bool failed() const { return mFailed || mReader.failed(); }

    bool send(const Message& message);  // false where the content is too long for a message
    void sendControl(std::uint16_t event, std::uint32_t stream, std::optional<std::uint32_t> argument = {});

private:
    enum class State { greeting, echo, ready };

    void shakeHands();
    void sendGreeting();
    void takeCare(const Message& message);
    void sendNumber(MessageType type, std::uint32_t number);
    void acknowledge();

    const End mEnd;
    const std::uint32_t mSeed;
    const Send mSend;
    State mState = State::greeting;
    bool mFailed = false;
    std::string mHandshake;  // the handshake bytes received so far
    ChunkReader mReader;
    ChunkWriter mWriter;
    std::uint32_t mWindow = 0;    // how much the other end sends without an acknowledgement; 0: all
    std::uint32_t mReceived = 0;  // wraps, as the acknowledgements do
    std::uint32_t mAcknowledged = 0;
};

}  // namespace net::rtmp
