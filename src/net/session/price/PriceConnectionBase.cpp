#include "net/session/price/PriceConnectionBase.h"

#include <algorithm>
#include <array>

#include "base/ByteArray.h"
#include "base/Log.h"
#include "net/session/Code.h"
#include "net/session/MarketQuoteListenerList.h"

namespace net {

namespace {

constexpr std::array<std::string_view, 7> endingCodes{
    "NetConnection.Connect.Closed",      "NetConnection.Connect.Rejected",   "NetConnection.Connect.Failed",
    "NetConnection.Connect.AppShutdown", "NetConnection.Connect.InvalidApp", "NetStream.Play.UnpublishNotify",
    "NetStream.Play.StreamNotFound"};

// A line that is too slow for the prices delivers them ever later. The answer to a question waits behind them, so
// it shows how late they are.
constexpr std::string_view question = "Ping";  // any answer will do, also that there is no such method
constexpr std::chrono::seconds questionPeriod{5}, latestAnswer{5};
// Prices are expected all the time, so a silence is soon suspicious.
constexpr std::chrono::seconds longestSilence{5};
// Some servers hang up on the question. Of these only a long silence tells.
constexpr std::chrono::seconds longestSilenceWithoutQuestion{60};

}  // namespace

PriceConnectionBase::PriceConnectionBase(const Network& network, PriceTarget target, std::string sessionId)
    : mNetwork(network), mTarget(std::move(target)), mSessionId(std::move(sessionId)) {}

PriceConnectionBase::~PriceConnectionBase() = default;

void PriceConnectionBase::connect(const std::string& url) {
    if (mConnection) disconnect();
    mStatus = TransportStatus::Disconnected;

    mProcessor = std::make_shared<PriceProcessor>(mNetwork.loop, createPriceDecoder(), mTarget.receiver,
                                                  mTarget.symbols, mTarget.utc);
    mSuspended = mProcessor->subscribe(pricesSuspended, [this](base::Event&) {
        base::Log::debug("Suspend prices");
        suspendPrices();
    });
    mResumed = mProcessor->subscribe(pricesResumed, [this](base::Event&) {
        base::Log::debug("Resume prices");
        resumePrices();
    });
    mProcessor->start();

    rtmp::Connection::Events events;
    events.status = [this](const rtmp::Status& status) { onStatus(status); };
    events.fault = [this](const rtmp::Fault& fault) { onFault(fault); };
    events.methods["onMessage"] = [this](const rtmp::Values& arguments) { onMessage(arguments); };
    addMethods(events.methods);
    mStartedAt = mNetwork.loop.now();
    mConnection.emplace(mNetwork.loop, mNetwork.sockets, rtmp::ObjectEncoding::amf3, std::move(events));
    if (const auto begun = mConnection->connect(url, {mSessionId}); !begun) {
        mBadAddress = mNetwork.loop.after(std::chrono::milliseconds(0), [this, text = begun.error().text] {
            onFault({rtmp::Fault::Kind::inputOutput, "addressError", text});
        });
    }
}

void PriceConnectionBase::disconnect() {
    if (mProcessor) mProcessor->stop();
    mSuspended.end();
    mResumed.end();
    mBadAddress.end();
    mQuestions.end();
    mProcessor.reset();
    mConnection.reset();
    mStatus = TransportStatus::Disconnecting;
}

void PriceConnectionBase::onStatus(const rtmp::Status& status) {
    base::Log::debug("Price connection: " + status.code);
    const auto [code, failed] = std::pair(status.code, status.isError());
    if (code == rtmp::statusCode::connected) {
        mStatus = TransportStatus::Connected;
        if (this->status() == TransportStatus::Connected) watchServer();
        raise(priceConnectionStatusChange);
    } else if (std::ranges::find(endingCodes, code) != endingCodes.end()) {
        onConnectionDropped();
    }
    if (!failed || code == rtmp::statusCode::callFailed) return;  // a call that fails harms nothing else
    raise(priceConnectionError, "Price Connection's NET_STATUS event:\nCode = " + code,
          Code::PRICE_CONNECTION_NET_STATUS_ERROR);
}

// The first question comes before any prices, so that nothing delays its answer or the server's hang-up. Any
// earlier, a hang-up would look as if this way to the server didn't work.
void PriceConnectionBase::watchServer() {
    mOpenQuestions.clear();
    mIsPrompt.reset();
    const bool canBeAsked = *mTarget.reaction != PriceTarget::Reaction::hangsUp;
    const auto silence = canBeAsked ? longestSilence : longestSilenceWithoutQuestion;
    mConnection->watch({silence, silence, [this] { onSilence(); }});
    if (!canBeAsked) return;
    ask();
    mQuestions = mNetwork.loop.every(questionPeriod, [this] { ask(); });
}

void PriceConnectionBase::onSilence() {
    if (*mTarget.reaction == PriceTarget::Reaction::hangsUp) return onConnectionDropped();
    ask();
}

void PriceConnectionBase::ask() {
    const auto now = mNetwork.loop.now();
    mOpenQuestions.push_back(now);
    mConnection->call(question, {""}, [this, now](const auto&) {
        if (mConnection && mConnection->connected()) onAnswer(now);  // else the line is lost
    });
}

void PriceConnectionBase::onAnswer(base::Loop::Milliseconds askedAt) {
    *mTarget.reaction = PriceTarget::Reaction::answers;
    // One may never be answered, or only after later ones. That says nothing about the prices.
    if (std::erase_if(mOpenQuestions, [=](auto each) { return each <= askedAt; }) == 0) return;
    mIsPrompt = mNetwork.loop.now() - askedAt <= latestAnswer;
    onHeard();
}

// From the moment that an answer is overdue until one comes in time.
bool PriceConnectionBase::isBehind() const {
    const bool isOverdue = !mOpenQuestions.empty() && mNetwork.loop.now() - mOpenQuestions.front() > latestAnswer;
    return mIsPrompt && (!*mIsPrompt || isOverdue);
}

void PriceConnectionBase::onHeard() {
    if (status() == TransportStatus::Connected && !isBehind() && mTarget.heard) mTarget.heard();
}

void PriceConnectionBase::onConnectionDropped() {
    mQuestions.end();
    // A hang-up takes one round trip, and connecting has taken several.
    constexpr base::Loop::Milliseconds shortest{1'000};
    if (!mOpenQuestions.empty() && *mTarget.reaction == PriceTarget::Reaction::unknown) {
        const auto first = mOpenQuestions.front();
        if (mNetwork.loop.now() - first < std::max(shortest, first - mStartedAt))
            *mTarget.reaction = PriceTarget::Reaction::hangsUp;
    }
    mStatus = TransportStatus::Disconnected;
    raise(priceConnectionStatusChange);
}

void PriceConnectionBase::onFault(const rtmp::Fault& fault) {
    using enum rtmp::Fault::Kind;
    const int code = fault.kind == security      ? Code::PRICE_CONNECTION_SECURITY_ERROR
                     : fault.kind == inputOutput ? Code::PRICE_CONNECTION_IO_ERROR
                                                 : Code::PRICE_CONNECTION_ASYNC_ERROR;
    raise(priceConnectionError, fault.describe("Price Connection"), code);
}

void PriceConnectionBase::onMessage(const rtmp::Values& arguments) {
    const auto data = arguments.empty() ? nullptr : arguments.front().object<base::ByteArray>();
    if (!mProcessor) return;
    auto* listeners = mTarget.listeners;
    const auto processor = mProcessor;
    onHeard();
    processor->receiveMarketData(data ? std::string_view(data->bytes) : std::string_view(),
                                 [listeners](const IMarketQuote& quote) { listeners->notify(quote); });
}

void PriceConnectionBase::callServer(std::string_view method, std::string_view argument, ResultHandler handler) {
    if (mConnection && mStatus == TransportStatus::Connected) {
        // With a handler the server answers, which shows later that it is still there.
        mConnection->call(method, {argument}, [this, handler = std::move(handler)](const auto& result) {
            if (mConnection && mConnection->connected()) onHeard();
            if (handler) handler(result);
        });
    } else {
        base::Log::debug("Failed to send Price Channel's command " + std::string(method) +
                         ". Reason: Command Channel not connected");
    }
}

}  // namespace net
