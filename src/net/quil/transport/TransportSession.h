// One logical connection to a quil server. It logs in, or attaches to a session that another connection opened; it
// polls for updates, detects a silent server and sends commands.
//
// Its owner holds it in a shared_ptr for one login, and creates a new one after a failure, a logout or a lost
// session. Subscribe to transportStatusChange; every message that the transport does not handle itself goes to the
// listener. The owner may release it inside any of its events. After a logout the log-off request still reaches the
// server.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Result.h"
#include "net/quil/transport/IJobListener.h"
#include "net/quil/transport/IJobSession.h"
#include "net/quil/transport/TransportEvent.h"
#include "net/quil/transport/TransportParams.h"
#include "net/quil/transport/TransportSessionStatus.h"
#include "net/session/TradingSessionDesc.h"

namespace base {
class HttpClient;
}

namespace net::quil {

class ChannelPool;
class IMessageListener;
class JobDasMessage;
class JobDasRequest;
class JobProcessor;
struct LoginAnswer;

struct LoginRequest {
    std::string tradingSessionId;  // of the chosen session
    std::string tradingSessionSubId;
    std::string user;
    std::string password;
    std::string parameters;  // "NAME=VALUE;..." for the server
    std::string pin;         // empty without one
    std::string clientAddress;
    std::string openToken;  // empty without one
    std::string salt;       // of the password, as Base64
};

struct AttachRequest {
    std::string sessionId;
    std::string tradingSessionId;
    std::string tradingSessionSubId;
    std::string clientAddress;
};

class TransportSession final : public base::EventDispatcher,
                               public IJobSession,
                               public std::enable_shared_from_this<TransportSession>,
                               private IJobListener {
public:
    using Milliseconds = base::Loop::Milliseconds;

    TransportSession(base::Loop& loop, base::HttpClient& http, TransportParams params);
    ~TransportSession() override;

    void getSessionList(const std::string& connectionName, const std::string& user, const std::string& password);
    void login(const LoginRequest& request);
    void attach(const AttachRequest& request);
    // Commands that were not sent yet are refused; a second call does nothing.
    void logout();

    TransportSessionStatus status() const { return mStatus; }
    bool isLoggedIn() const override { return mStatus == TransportSessionStatus::Connected; }
    int errorCode() const { return mErrorCode; }  // of TransportErrorCode; 0 for none

    const std::vector<TradingSessionDesc>& sessionList() const { return mSessionList; }
    // Answers that came with the login's: the server's texts by the number of their command.
    const std::map<std::string, std::string>& loginExtra() const { return mLoginExtra; }

    std::optional<std::string> sessionId() const override { return mSessionId; }
    std::string tradingSessionId() const override { return mTradingSessionId; }
    std::string tradingSessionSubId() const override { return mTradingSessionSubId; }
    std::string serverVersion() const override { return mServerVersion; }
    int userKind() const { return mUserKind; }  // 20 trader, 22 customer, 24 dealer
    int userId() const { return mUserId; }
    void setUserId(int id) { mUserId = id; }
    const TransportParams& transportParams() const { return mParams; }

    void setMessageListener(IMessageListener* listener) { mMessageListener = listener; }  // null for none

    bool pullTradingData() const { return mPullTradingData; }
    void setPullTradingData(bool pull);
    bool pullPriceData() const { return mPullPriceData; }
    void setPullPriceData(bool pull);
    // Milliseconds between polls for prices; if 0, prices come with the other updates.
    int pricePullPeriod() const { return mPricePullPeriod ? mPricePullPeriod : mPollingInterval; }
    void setPricePullPeriod(int period);

    // "POLL_INSTRUMENT" is one: the offers whose prices are wanted.
    std::string getParameter(std::string_view name) const override;
    void setParameter(std::string_view name, std::string text);

    std::string createNextRequestId() override;
    bool postMessages(const MessageList& messages, RequestKind kind) override;
    bool hasLeft(std::string_view requestId) const override;
    bool withdraw(std::string_view requestId) override;
    void forceReceive(Milliseconds delay = {}) override;
    void afterNextPoll(std::function<void()> polled) override;

    // For the jobs.
    const Cursor& cursor() const override { return mCursor; }
    void setCursor(Cursor cursor) override { mCursor = std::move(cursor); }
    Milliseconds now() const override;
    Milliseconds lastInboundTime() const override { return mLastInboundTime; }
    void receiveMessage(const MessageRef& message) override;
    void onSessionLost() override;

private:
    using AnswerReader = void (TransportSession::*)(const MessageRef&);

    void onJobCompleted(Job& job) override;
    void onJobFailed(Job& job) override;
    std::shared_ptr<void> keepAlive() override;

    void begin(TransportSessionStatus status);
    void ask(std::shared_ptr<JobDasRequest> request, AnswerReader reader);
    void readSessionList(const MessageRef& answer);
    void readLogin(const MessageRef& answer);
    void readAttach(const MessageRef& answer);
    void takeOver(base::Result<LoginAnswer> answer);
    void splitPolls();
    JobDasMessage& pricePoll() const;
    void reportPrices();
    void reportPoll();
    void setStatus(TransportSessionStatus status, std::string text = {});
    void fail(int errorCode, std::string text);

    base::Loop& mLoop;
    const TransportParams mParams;
    const int mPollingInterval;
    const Milliseconds mStickingTime;
    Milliseconds mForceDelay;
    const std::unique_ptr<JobProcessor> mScheduler;
    const std::unique_ptr<ChannelPool> mPool;
    const std::shared_ptr<JobDasMessage> mTradingPoll;
    std::vector<std::pair<Milliseconds, std::function<void()>>> mPollListeners;  // and when each was added
    std::shared_ptr<JobDasMessage> mPricePoll;    // only while prices are polled separately
    std::shared_ptr<JobDasRequest> mUserRequest;  // the pending request for the session list, login or attach
    AnswerReader mAnswerReader = nullptr;         // of that request
    IMessageListener* mMessageListener = nullptr;

    TransportSessionStatus mStatus = TransportSessionStatus::Disconnected;
    int mErrorCode = 0;
    bool mDisconnected = true;
    bool mPullTradingData = true;
    bool mPullPriceData = true;
    int mPricePullPeriod = 0;

    std::optional<std::string> mSessionId;
    std::string mTradingSessionId, mTradingSessionSubId, mServerVersion;
    int mUserKind = 0;
    int mUserId = 0;
    std::vector<TradingSessionDesc> mSessionList;
    std::map<std::string, std::string> mLoginExtra;
    std::map<std::string, std::string, std::less<>> mParameters;
    Cursor mCursor;
    Milliseconds mLastInboundTime{0};
    int mRequests = 0;
};

}  // namespace net::quil
