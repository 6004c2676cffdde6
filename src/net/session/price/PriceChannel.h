// The price channel of a session: connects to the price server, starts its stream, and connects again when the
// connection is lost.
//
// The trader must be able to close positions without prices. So a login waits only a few seconds for them, and a
// server that cannot be reached is tried again while the session is in use.
#pragma once

#include <memory>
#include <optional>

#include "base/Lifetime.h"
#include "base/Loop.h"
#include "net/session/PriceStreamMode.h"

namespace net {

struct ConnectionStatusEvent;
class PriceAge;
class PriceConnectionWrapper;

class PriceChannel final {
public:
    using Milliseconds = base::Loop::Milliseconds;

    static constexpr Milliseconds PATIENCE_OF_LOGIN{7'000};  // enough for a second attempt without TLS
    static constexpr Milliseconds RETRY_PERIOD{5'000};

    // What it needs of its session.
    class Session {
    public:
        virtual ~Session() = default;

        virtual void onPriceChannelOpening() = 0;
        // Called for each attempt. Answers with `use`, `fail` or `useNone`, now or later.
        virtual void connectPrices() = 0;
        // The login can continue, with or without prices. Called once after `open`.
        virtual void onPriceChannelReady() = 0;
        // All routes to a server that had sent prices have failed. True if the session restores all its channels.
        virtual bool restoresLostPrices() = 0;
        virtual void onPriceServerMissing() = 0;  // it will be tried again
    };

    // All must outlive this object.
    PriceChannel(base::Loop& loop, Session& session, PriceAge& age);
    ~PriceChannel();

    void open();
    void close();

    void use(std::unique_ptr<PriceConnectionWrapper> connection);  // with its routes, and not yet connected
    void fail();                                                   // the server has no known address
    void useNone() { report(); }                                   // prices come with other messages

    // A server may send nothing until it is told which stream to start. This and every later connection is told.
    void start(PriceStreamMode mode);
    bool isStarted() const { return mMode.has_value(); }

    PriceConnectionWrapper* connection() const { return mConnection.get(); }  // null while there is none

private:
    void onEvent(const ConnectionStatusEvent& event);
    void closeConnection();
    void report();

    base::Loop& mLoop;
    Session& mSession;
    PriceAge& mAge;

    std::unique_ptr<PriceConnectionWrapper> mConnection;
    bool mHadPrices = false;  // from that connection
    bool mIsAwaited = false;  // by the login
    std::optional<PriceStreamMode> mMode;
    base::Subscription mEvents, mWait, mRetry;
    base::Lifetime mOpening;
};

}  // namespace net
