// The state that a Connection and its streams share. It outlives them while one of its events is running.
#pragma once

#include <chrono>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/SleepWatch.h"
#include "base/ports/Socket.h"
#include "net/rtmp/Connection.h"
#include "net/rtmp/Link.h"

namespace net::rtmp {

struct OpenStream {
    Stream::Events events;
    std::chrono::milliseconds bufferTime{};
    std::uint32_t id = 0;      // 0 until the server has given one
    std::string playing = {};  // empty: nothing
};

class ClientLine final : public std::enable_shared_from_this<ClientLine> {
public:
    ClientLine(base::Loop& loop, base::Sockets& sockets, ObjectEncoding encoding, Connection::Events events);

    base::Result<void> connect(std::string_view url, Values arguments);
    void close();
    bool connected() const { return mConnected; }

    bool call(std::string_view method, Values arguments, Connection::ResultHandler handler);
    void watch(Connection::Watch watch);

    void open(const std::shared_ptr<OpenStream>& stream);
    void play(const OpenStream& stream);
    void stop(const OpenStream& stream);
    void remove(const OpenStream& stream);

private:
    bool isOpen(const OpenStream& stream) const;
    void receive(std::string_view bytes);
    void sendConnect();
    bool send(const Command& command, ObjectEncoding encoding);
    void handle(const Message& message);
    void handleCommand(const Message& message);
    void handleData(const Message& message);
    void handleAggregate(const Message& message);
    void handleStatus(std::uint32_t stream, const Status& status);
    void answerConnect(bool accepted, const Command& command);
    void answerCall(bool succeeded, const Command& command);
    void answerServer(const Command& command);
    void end(const std::optional<base::Error>& error);
    void checkSilence();
    void onWake();
    void breakOff(std::string_view reason, Fault::Kind kind = Fault::Kind::inputOutput);

    base::Loop& mLoop;
    base::Sockets& mSockets;
    const ObjectEncoding mEncoding;
    const Connection::Events mEvents;

    std::unique_ptr<base::Socket> mSocket;
    std::shared_ptr<Link> mLink;  // a new one for each attempt, none while closed
    int mAttempt = 0;             // changes whenever an event's handler closes or connects
    base::Subscription mTimeout;
    std::string mApplication;
    std::string mUrl;
    Values mArguments;
    bool mAsked = false;  // "connect" has been sent
    bool mConnected = false;
    double mLastTransaction = 1;  // that of "connect"
    std::map<double, Connection::ResultHandler> mCalls;
    std::map<std::uint32_t, std::weak_ptr<OpenStream>> mStreams;

    Connection::Watch mWatch;
    base::Subscription mNextCheck;
    std::chrono::milliseconds mLastReceived{0};
    bool mAnswersCalls = false;
    int mUnanswered = 0;       // questions since the server last sent anything
    bool mIsDoubtful = false;  // the device has slept, and nothing has come since
    base::SleepWatch mSleep;
};

}  // namespace net::rtmp
