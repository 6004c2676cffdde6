#include "net/session/price/PriceConnectionWrapper.h"

#include "base/Lifetime.h"
#include "base/Log.h"
#include "base/NumberText.h"
#include "net/session/ConnectionParams.h"
#include "net/session/EncryptedServers.h"
#include "net/session/price/PriceConnectionFactory.h"

namespace net {

namespace {

using namespace std::chrono_literals;

// A server that takes the connection and drops it at once is left alone for a while from the second time on.
constexpr auto quickDrop = 5s;
constexpr auto pauseAfterQuickDrops = 5s;

constexpr auto usualPatience = 30s;
constexpr auto patienceWithTls = 5s;

}  // namespace

PriceConnectionWrapper::PriceConnectionWrapper(const Network& network, PriceTarget target, Subscriber subscriber)
    : mNetwork(network), mTarget(std::move(target)), mSubscriber(std::move(subscriber)) {}

PriceConnectionWrapper::~PriceConnectionWrapper() = default;

void PriceConnectionWrapper::addConnection(ConnectionType type, std::string url, std::string streamName,
                                           PriceConnectionMaker make) {
    mAlternatives.push_back({type, std::move(url), std::move(streamName), std::move(make)});
}

void PriceConnectionWrapper::addEncryptedFirst(ConnectionType type, const std::string& url,
                                               PriceConnectionMaker makeEncrypted, PriceConnectionMaker make) {
    const auto encrypted = ConnectionParams(url, {}, {}, {}, {}, {}, true).url();
    if (encrypted == url) return addConnection(type, url, {}, std::move(make));
    mAlternatives.push_back({type, encrypted, {}, std::move(makeEncrypted), encrypted});
    mAlternatives.push_back({type, url, {}, std::move(make), encrypted});
}

bool PriceConnectionWrapper::Alternative::isProven() const {
    return !encryptedUrl.empty() && EncryptedServers::instance().contains(encryptedUrl);
}

void PriceConnectionWrapper::connect(const std::string&) {
    mState = TransportStatus::Connecting;
    mNext = 0;
    mDroppedQuickly = false;
    openNext();
}

void PriceConnectionWrapper::disconnect() {
    mPause.end();
    mTimeout.end();
    if (!mActive) return;
    mState = TransportStatus::Disconnecting;
    closeActive();
    mListeners.raise(priceConnectionStatusChange);
}

TransportStatus PriceConnectionWrapper::status() const {
    return mActive ? mActive->status() : TransportStatus::Disconnected;
}

void PriceConnectionWrapper::closeActive() {
    mActiveStatus.end();
    if (!mActive) return;
    mActive->disconnect();
    base::destroyLater(mNetwork.loop, mActive);
}

void PriceConnectionWrapper::openNext() {
    mPause.end();
    mTimeout.end();
    closeActive();
    while (mNext < mAlternatives.size() && mAlternatives[mNext].isProven() && !mAlternatives[mNext].triesTls())
        ++mNext;
    if (mNext >= mAlternatives.size()) {
        mListeners.raise(priceConnectionStatusChange);
        mListeners.raise({priceConnectionError, "Failed to open connection to the price server."});
        return;
    }
    const auto& alternative = mAlternatives[mNext];
    mActive = make(alternative);
    mActive->setPriceRefreshRate(mPriceRefreshRate);
    mActiveStatus = mActive->addStatusListener([this](ConnectionStatusEvent& event) { onEvent(event); });
    base::Log::debug("Connect to price channel at " + base::toText(mNetwork.loop.now().count()));
    const auto patience = alternative.triesTls() && !alternative.isProven() ? patienceWithTls : usualPatience;
    mTimeout = mNetwork.loop.after(patience, [this] { onDisconnected(); });
    mActive->connect(alternative.url);
}

std::unique_ptr<IPriceConnection> PriceConnectionWrapper::make(const Alternative& alternative) const {
    if (alternative.type == ConnectionType::CUSTOM) return alternative.make();
    if (alternative.type == ConnectionType::LLEx) {
        return std::make_unique<ByteArrayPriceConnection>(mNetwork, mTarget, mSubscriber);
    }
    return PriceConnectionFactory::create(alternative.type, mNetwork, mTarget, mSubscriber.sessionId,
                                          alternative.streamName);
}

void PriceConnectionWrapper::onEvent(ConnectionStatusEvent& event) {
    const auto now = status();
    const bool hasFailed = now == TransportStatus::Disconnected || event.type() == priceConnectionError.name;
    if (hasFailed) return onDisconnected();
    if (now == TransportStatus::Connected && mState != TransportStatus::Connected) {
        mState = TransportStatus::Connected;
        mConnectedAt = mNetwork.loop.now();
        mTimeout.end();
        const auto& active = mAlternatives[mNext];
        if (active.triesTls()) EncryptedServers::instance().add(active.encryptedUrl);
        base::Log::debug("Price channel is connected at " + base::toText(mConnectedAt.count()));
    }
    mListeners.raise(event);
}

void PriceConnectionWrapper::onDisconnected() {
    if (mState != TransportStatus::Connected) {
        ++mNext;
        return openNext();
    }
    mNext = 0;
    mState = TransportStatus::Reconnecting;
    const bool quick = mNetwork.loop.now() - mConnectedAt < quickDrop;
    if (std::exchange(mDroppedQuickly, quick) && quick) {
        closeActive();
        mPause = mNetwork.loop.after(pauseAfterQuickDrops, [this] { openNext(); });
    } else {
        openNext();
    }
}

void PriceConnectionWrapper::start(std::optional<PriceStreamMode> mode, ResultHandler handler) {
    if (mActive) mActive->start(mode, std::move(handler));
}

void PriceConnectionWrapper::stop(ResultHandler handler) {
    if (mActive) mActive->stop(std::move(handler));
}

void PriceConnectionWrapper::resume(ResultHandler handler) {
    if (mActive) mActive->resume(std::move(handler));
}

void PriceConnectionWrapper::close(ResultHandler handler) {
    if (mActive) mActive->close(std::move(handler));
}

void PriceConnectionWrapper::setPriceRefreshRate(int milliseconds) {
    if (mPriceRefreshRate == milliseconds) return;
    mPriceRefreshRate = milliseconds;
    if (mActive) mActive->setPriceRefreshRate(milliseconds);
}

}  // namespace net
