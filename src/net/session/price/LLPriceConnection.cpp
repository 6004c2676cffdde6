/*
 * Subscribes two server streams one after the other, then plays one of them. A successful
 * connection asks for BRIXA, its confirmation leads to RETAIL, and the confirmation of that one
 * starts the playing. Until both are subscribed, status says Connecting, so the owner sees
 * Connected only when prices can be played. deactivate ends the sequence for good, as nothing sets
 * mActive to true again.
 */
#include "net/session/price/LLPriceConnection.h"

#include "net/session/price/ByteArrayPriceDecoder.h"

namespace net {

namespace {

constexpr std::string_view streamStarted = "NetStream.Play.Start";
constexpr std::string_view streamNotFound = "NetStream.Play.StreamNotFound";
constexpr std::string_view streamEnded = "NetStream.Play.UnpublishNotify";

}  // namespace

LLPriceConnection::LLPriceConnection(const Network& network, PriceTarget target, std::string sessionId,
                                     std::string defaultStream)
    : PriceConnectionBase(network, std::move(target), std::move(sessionId)),
      mDefaultStream(std::move(defaultStream)),
      mSubscribeTimer(network.loop, FIRST_SUBSCRIBE_DELAY, [this] {
          // Stopped first, so that one start of the timer leads to one repeated request.
          mSubscribeTimer.stop();
          sendSubscribe();
      }) {}

std::unique_ptr<IPriceDecoder> LLPriceConnection::createPriceDecoder() {
    return std::make_unique<ByteArrayPriceDecoder>(target().symbols);
}

void LLPriceConnection::addMethods(rtmp::Methods& methods) {
    methods["onFCSubscribe"] = [this](const rtmp::Values& arguments) {
        if (!arguments.empty()) onFCSubscribe(rtmp::Status::of(arguments.front()));
    };
    // Losing a subscription counts as losing the connection, so that the owner can react to it.
    methods["onFCUnsubscribe"] = [this](const rtmp::Values&) {
        deactivate();
        onConnectionDropped();
    };
    for (const auto* unused : {"onBWDone", "onBWCheck"}) methods[unused] = [](const rtmp::Values&) {};
}

void LLPriceConnection::connect(const std::string& url) {
    mStream.reset();
    mStreamName.clear();
    mBrixaSubscribed = mRetailSubscribed = false;
    PriceConnectionBase::connect(url);
}

void LLPriceConnection::disconnect() {
    deactivate();
    mStream.reset();
    PriceConnectionBase::disconnect();
}

TransportStatus LLPriceConnection::status() const {
    const auto status = PriceConnectionBase::status();
    // The base class asks for this status too: its onStatus doesn't start watching the server
    // while a subscription is outstanding, so onSubscribed does that later.
    const bool subscribed = mBrixaSubscribed && mRetailSubscribed;
    return status == TransportStatus::Connected && !subscribed ? TransportStatus::Connecting : status;
}

void LLPriceConnection::onStatus(const rtmp::Status& status) {
    // Copied because it is needed after the base class has raised its events. Their listeners may
    // disconnect, which is also why connection() is tested below.
    const std::string code = status.code;
    // Comes before the base class reports the drop, so that a late answer to a subscription is no
    // longer acted on.
    if (code == streamEnded) deactivate();
    PriceConnectionBase::onStatus(status);
    if (code == rtmp::statusCode::connected && connection()) subscribeStream(BRIXA);
}

void LLPriceConnection::subscribeStream(std::string_view name) {
    mStreamName = name;
    mSubscribeAttempts = 0;
    sendSubscribe();
    // Without an answer the timer asks once more: the request above is attempt 1, the one after
    // 500 ms is attempt 2.
    mSubscribeTimer.restart();
}

void LLPriceConnection::sendSubscribe() {
    ++mSubscribeAttempts;
    if (auto* line = connection()) line->call("FCSubscribe", {mStreamName});
}

void LLPriceConnection::onFCSubscribe(const rtmp::Status& status) {
    if (!mActive) return;
    if (status.code == streamStarted) {
        mSubscribeTimer.stop();
        mSubscribeAttempts = 0;
        onSubscribed(status.description);
    } else if (status.code == streamNotFound) {
        // A refusal at attempt 1 is below the limit of 2, so the timer is started for another try.
        // A refusal at attempt 2 is passed to the base class, which treats this code as a dropped
        // connection.
        if (mSubscribeAttempts < MAX_STREAM_SUBSCRIBE_ATTEMPTS) return mSubscribeTimer.start();
        deactivate();
        PriceConnectionBase::onStatus({std::string(streamNotFound), "", ""});
    }
}

// The name comes from the description of the server's status. Names other than these two are
// ignored.
void LLPriceConnection::onSubscribed(std::string_view name) {
    if (name == BRIXA) {
        mBrixaSubscribed = true;
        subscribeStream(RETAIL);
    } else if (name == RETAIL) {
        mRetailSubscribed = true;
        // playStream does nothing while a name is set, so the name of the finished subscription
        // must go first.
        mStreamName.clear();
        watchServer();
        playStream(mainStream());
        // The event for the connection itself came while status still said Connecting. This one
        // lets listeners see Connected.
        raise(priceConnectionStatusChange);
    }
}

void LLPriceConnection::playStream(std::string_view name) {
    if (!mStreamName.empty()) return;
    rtmp::Stream::Events events;
    events.status = [this](const rtmp::Status& status) { onStatus(status); };
    events.data["px"] = [this](const rtmp::Values& arguments) { onMessage(arguments); };
    mStream = connection()->openStream(std::move(events), std::chrono::seconds(5));
    mStreamName = name;
    mStream->play(mStreamName);
}

void LLPriceConnection::switchTo(std::string_view name) {
    // With a default stream, the main and the suspended name are the same, so suspending and
    // resuming end here.
    if (!mActive || !mStream || name == mStreamName) return;
    mStreamName = name;
    mStream->stop();
    mStream->play(mStreamName);
}

void LLPriceConnection::deactivate() {
    mSubscribeTimer.stop();
    mActive = false;
}

}  // namespace net
