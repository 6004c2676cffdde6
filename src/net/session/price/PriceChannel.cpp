/*
 * Takes the price connection through opening, use, failure and retry. connectPrices asks the
 * session for a connection, which arrives through use. Its events then lead onEvent to start the
 * chosen stream or to call fail, which schedules the next connectPrices. The mode outlives a
 * failure but not close, so a retried connection is told the same one.
 */
#include "net/session/price/PriceChannel.h"

#include <utility>

#include "net/session/price/PriceAge.h"
#include "net/session/price/PriceConnectionWrapper.h"

namespace net {

PriceChannel::PriceChannel(base::Loop& loop, Session& session, PriceAge& age)
    : mLoop(loop), mSession(session), mAge(age) {}

PriceChannel::~PriceChannel() = default;

void PriceChannel::open() {
    close();
    mIsAwaited = true;
    mAge.start();
    const auto opening = mOpening.watch();
    mSession.onPriceChannelOpening();
    if (opening.expired()) return;                   // a listener has logged out
    mWait = mLoop.after(PATIENCE_OF_LOGIN, [this] {  // the connection may still succeed
        mAge.lost();
        report();
    });
    mSession.connectPrices();
}

void PriceChannel::close() {
    mOpening.cancelCallbacks();
    mWait.end();
    mIsAwaited = false;
    mMode.reset();
    closeConnection();
}

void PriceChannel::closeConnection() {
    mRetry.end();
    // Ended before disconnect, so that the status changes it causes don't come back to onEvent.
    mEvents.end();
    mHadPrices = false;
    if (mConnection) mConnection->disconnect();
    // fail can run inside an event of this very connection, so it must not be destroyed until that
    // call has returned.
    base::destroyLater(mLoop, mConnection);
}

void PriceChannel::use(std::unique_ptr<PriceConnectionWrapper> connection) {
    mConnection = std::move(connection);
    mEvents = mConnection->addStatusListener([this](auto& event) { onEvent(event); });
    mConnection->connect();
}

void PriceChannel::onEvent(const ConnectionStatusEvent& event) {
    const auto status = mConnection->status();
    const bool hasFailed = event.type() == priceConnectionError.name || status == TransportStatus::Disconnected ||
                           status == TransportStatus::Expired;
    if (hasFailed) {
        // The session is asked only if this connection had been connected. If it restores all its
        // channels, no retry is scheduled here.
        if (!mHadPrices || !mSession.restoresLostPrices()) fail();
    } else if (status == TransportStatus::Connected) {
        mHadPrices = true;
        if (mMode) mConnection->start(*mMode);
        report();
    }
}

// Another login would not find the server either.
void PriceChannel::fail() {
    closeConnection();
    mAge.lost();
    mRetry = mLoop.after(RETRY_PERIOD, [this] { mSession.connectPrices(); });
    mSession.onPriceServerMissing();
    report();
}

void PriceChannel::report() {
    mWait.end();
    // The flag is cleared before the call, so a later connection, failure or timeout doesn't
    // report the same login twice.
    if (std::exchange(mIsAwaited, false)) mSession.onPriceChannelReady();
}

void PriceChannel::start(PriceStreamMode mode) {
    mMode = mode;
    // Otherwise the mode waits in mMode until onEvent sees the connection as connected.
    if (mConnection && mConnection->status() == TransportStatus::Connected) mConnection->start(mode);
}

}  // namespace net
