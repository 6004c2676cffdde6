/*
 * Carries messages over the bytes of one RTMP connection, at either end. add() first completes the
 * handshake and then feeds the chunk reader; next() hands out messages but deals with the
 * protocol's own control messages itself. A client must call start() to greet first, while a
 * server greets when the client's greeting is complete.
 */
#include "net/rtmp/Link.h"

#include <random>
#include <utility>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"

namespace net::rtmp {
namespace {

constexpr std::uint8_t rtmpVersion = 3;
constexpr std::size_t greetingSize = 1536;
constexpr std::uint32_t ownChunkSize = 4096;
constexpr std::size_t maxMessageSize = 0xFFFFFF;

// Events of control messages that the link answers or asks itself.
constexpr std::uint16_t pingRequest = 6;
constexpr std::uint16_t pingResponse = 7;

// Relies on the order of the type numbers: the control types are the lowest, up to bandwidth.
bool isForLink(MessageType type) { return type <= MessageType::bandwidth; }

}  // namespace

Link::Link(End end, std::uint32_t seed, Send send) : mEnd(end), mSeed(seed), mSend(std::move(send)) {}

void Link::start() { sendGreeting(); }

void Link::sendGreeting() {
    base::ByteWriter out;
    out.writeUint8(rtmpVersion);
    out.writeUint32(0);  // our clock
    out.writeUint32(0);
    std::mt19937 random(mSeed);
    while (out.size() < 1 + greetingSize) out.writeUint32(static_cast<std::uint32_t>(random()));
    mSend(out.bytes());
}

void Link::add(std::string_view bytes) {
    mReceived += static_cast<std::uint32_t>(bytes.size());
    if (mState == State::ready) {
        mReader.add(bytes);
    } else {
        mHandshake += bytes;
        shakeHands();
    }
    acknowledge();
}

// Each end greets with its version and some bytes, and repeats those of the other.
void Link::shakeHands() {
    // The version is the first byte, so a wrong one fails the link without waiting for the rest.
    if (mState == State::greeting && !mHandshake.empty() && mHandshake.front() != rtmpVersion) mFailed = true;
    if (mState == State::greeting && mHandshake.size() > greetingSize && !mFailed) {
        if (mEnd == End::server) sendGreeting();
        mSend(std::string_view(mHandshake).substr(1, greetingSize));
        mHandshake.erase(0, 1 + greetingSize);
        mState = State::echo;
    }
    // No "else": one add() may bring the greeting and the echo together. The echo's length is
    // awaited, but its content is not compared.
    if (mState == State::echo && mHandshake.size() >= greetingSize) {
        mState = State::ready;
        // Bytes behind the echo are already chunks.
        mReader.add(std::string_view(mHandshake).substr(greetingSize));
        mHandshake.clear();
        // The announcement itself must still be cut at the old size, so the writer changes after
        // it.
        sendNumber(MessageType::chunkSize, ownChunkSize);
        mWriter.setChunkSize(ownChunkSize);
    }
}

std::optional<Message> Link::next() {
    while (auto message = mReader.next()) {
        if (!isForLink(message->type)) return message;
        // Done before the next message is read, because a new chunk size changes how the bytes
        // already waiting in the reader are divided.
        takeCare(*message);
    }
    return std::nullopt;
}

void Link::takeCare(const Message& message) {
    base::ByteReader in(message.content);
    switch (message.type) {
        case MessageType::chunkSize:
            return mReader.setChunkSize(in.readUint32());
        case MessageType::abort:
            return mReader.abort(in.readUint32());
        case MessageType::windowSize:
            mWindow = in.readUint32();
            // The bytes received so far may already fill the new window.
            return acknowledge();
        case MessageType::bandwidth:
            return sendNumber(MessageType::windowSize, in.readUint32());
        case MessageType::control:
            if (in.readUint16() == pingRequest) sendControl(pingResponse, in.readUint32());
            return;
        default:
            return;
    }
}

void Link::acknowledge() {
    // Without a window the other end has asked for no acknowledgements. Handshake bytes count, but
    // nothing may be sent as a chunk before the link is ready.
    if (mWindow == 0 || mState != State::ready || mReceived - mAcknowledged < mWindow) return;
    mAcknowledged = mReceived;
    sendNumber(MessageType::acknowledgement, mReceived);
}

bool Link::send(const Message& message) {
    // The length field of a chunk header has 24 bits, so a longer message cannot be expressed and
    // nothing is sent.
    if (message.content.size() > maxMessageSize) return false;
    mSend(mWriter.write(message));
    return true;
}

void Link::sendNumber(MessageType type, std::uint32_t number) {
    base::ByteWriter out;
    out.writeUint32(number);
    send({type, 0, 0, std::move(out).bytes()});
}

void Link::sendControl(std::uint16_t event, std::uint32_t stream, std::optional<std::uint32_t> argument) {
    base::ByteWriter out;
    out.writeUint16(event);
    out.writeUint32(stream);
    if (argument) out.writeUint32(*argument);
    send({MessageType::control, 0, 0, std::move(out).bytes()});
}

}  // namespace net::rtmp
