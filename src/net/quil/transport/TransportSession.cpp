/*
 * Runs one session with the server: opens it, keeps it polled, and turns what comes in into status
 * events. getSessionList(), login() and attach() go through begin(), which starts the scheduler,
 * and ask(), which notes the request and the reader of its answer; onJobCompleted() hands the
 * answer to that reader. Messages that no job claims arrive in receiveMessage(). Status events run
 * listeners that may call back into the session, so results are stored before setStatus(), and
 * calls such as login() hold a reference to the session meanwhile.
 */
#include "net/quil/transport/TransportSession.h"

#include <cmath>

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "base/ports/HttpClient.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/IMessageListener.h"
#include "net/quil/transport/ChannelPool.h"
#include "net/quil/transport/JobDasCommand.h"
#include "net/quil/transport/JobDasMessage.h"
#include "net/quil/transport/JobDasPinger.h"
#include "net/quil/transport/JobDasRequest.h"
#include "net/quil/transport/JobFactory.h"
#include "net/quil/transport/JobKeepAlive.h"
#include "net/quil/transport/JobProcessor.h"
#include "net/quil/transport/UserAnswers.h"

namespace net::quil {
namespace {

constexpr auto keepAliveTimeout = base::Loop::Milliseconds(20'000);
constexpr auto latestPrices = base::Loop::Milliseconds(5'000);  // after their poll, or after the server held it
constexpr int lastRequestNumber = 134'217'712;

base::Loop::Milliseconds duration(const TransportParams& params, QuilConnectionOption option) {
    return base::Loop::Milliseconds(params.number(option));
}

// How a server tells that it has ended the session.
TransportSessionStatus endOfSession(const std::string& text) {
    // The codes are in lower case, so the text must be lowered beforehand, as receiveMessage()
    // does. A text with "ora-20103" in it gives Expired; one without a known code gives
    // Disconnected.
    constexpr std::pair<const char*, TransportSessionStatus> reasons[] = {
        {"ora-20103", TransportSessionStatus::Expired},
        {"ora-20175", TransportSessionStatus::Shutdown},
        {"ora-20176", TransportSessionStatus::ForcedRelogin},
    };
    for (const auto& [code, status] : reasons) {
        if (text.find(code) != text.npos) return status;
    }
    return TransportSessionStatus::Disconnected;
}

}  // namespace

TransportSession::TransportSession(base::Loop& loop, base::HttpClient& http, TransportParams params)
    : mLoop(loop),
      mParams(std::move(params)),
      mPollingInterval(mParams.number(option::pollingInterval)),
      mStickingTime(duration(mParams, option::stickingTime)),
      mForceDelay(duration(mParams, option::forceDelay)),
      mScheduler(std::make_unique<JobProcessor>(loop, *this, static_cast<IJobListener&>(*this))),
      mPool(std::make_unique<ChannelPool>(loop, http, mParams, *mScheduler)),
      mTradingPoll(std::make_shared<JobDasMessage>(*this, Milliseconds(mPollingInterval), mStickingTime)) {
    // These jobs are queued but not sent yet: the scheduler dispatches nothing until begin()
    // starts it.
    mScheduler->addJob(mTradingPoll);
    mScheduler->addJob(std::make_shared<JobDasPinger>(*this, duration(mParams, option::pingInterval)));
    mScheduler->addJob(std::make_shared<JobKeepAlive>(*this, keepAliveTimeout));
}

TransportSession::~TransportSession() = default;

// Prices get a poll of their own if both kinds of data are wanted and a price period is set;
// otherwise the trading poll carries whatever is wanted. The flags name what a poll must leave
// out. With both kinds wanted and a price period of 1000, the price poll runs every 1000 ms
// without trading data, and the trading poll keeps its own interval without market data. With a
// price period of 0, one poll has no flags and brings both.
void TransportSession::splitPolls() {
    const bool apart = mPullTradingData && mPullPriceData && mPricePullPeriod > 0;
    const bool onlyPrices = mPullPriceData && !mPullTradingData && mPricePullPeriod > 0;
    const int unwanted = (mPullPriceData && !apart ? 0 : FixDefs::CHANNEL_MARKET_DATA) |
                         (mPullTradingData ? 0 : FixDefs::CHANNEL_TRADING_DATA);

    if (!apart && mPricePoll) mScheduler->removeJob(std::exchange(mPricePoll, nullptr));
    if (apart && mPricePoll) mPricePoll->setPullingPeriod(Milliseconds(mPricePullPeriod));
    if (apart && !mPricePoll) {
        mPricePoll = std::make_shared<JobDasMessage>(*this, Milliseconds(mPricePullPeriod), mStickingTime);
        mPricePoll->setMessageFlags(FixDefs::CHANNEL_TRADING_DATA);
        // A new job counts its period from its creation; this makes it due at once, so that the
        // first prices need not wait a full period.
        mPricePoll->forceReschedule();
        mScheduler->addJob(mPricePoll);
    }
    mTradingPoll->setPullingPeriod(Milliseconds(onlyPrices ? mPricePullPeriod : mPollingInterval));
    mTradingPoll->setMessageFlags(unwanted);
}

// Like the two setters below, it rearranges the polls when the value really changes, so repeated
// calls leave the running timers alone.
void TransportSession::setPullTradingData(bool pull) {
    if (std::exchange(mPullTradingData, pull) != pull) splitPolls();
}

void TransportSession::setPullPriceData(bool pull) {
    if (std::exchange(mPullPriceData, pull) != pull) splitPolls();
}

void TransportSession::setPricePullPeriod(int period) {
    if (std::exchange(mPricePullPeriod, period) != period) splitPolls();
}

void TransportSession::getSessionList(const std::string& connectionName, const std::string& user,
                                      const std::string& password) {
    const auto keepAlive = shared_from_this();
    mTradingSessionId.clear();
    mTradingSessionSubId = connectionName;
    mSessionList.clear();
    begin(TransportSessionStatus::GetSessionList);
    const auto timeout = duration(mParams, option::loginTimeout);
    ask(JobFactory::getSessionList(*this, user, password, timeout), &TransportSession::readSessionList);
}

void TransportSession::login(const LoginRequest& request) {
    const auto keepAlive = shared_from_this();
    // Without an id, createNextRequestId() makes a "NewSession-" id, and takeOver() accepts the id
    // that the server assigns.
    mSessionId.reset();
    mTradingSessionId = request.tradingSessionId;
    mTradingSessionSubId = request.tradingSessionSubId;
    mLoginExtra.clear();
    mUserKind = mUserId = 0;
    // The parameters listed for the chosen session must be in the pool before the login request is
    // sent through it.
    for (const auto& session : mSessionList) {
        if (session.subId != request.tradingSessionSubId) continue;
        for (const auto& [name, value] : session.params) mPool->setParam(name, value);
        break;
    }
    begin(TransportSessionStatus::Connecting);
    auto job = JobFactory::login(*this, request, duration(mParams, option::loginTimeout));
    if (!job) return fail(TransportErrorCode::LOGIN_FAILED, job.error().text);
    ask(std::move(*job), &TransportSession::readLogin);
}

void TransportSession::attach(const AttachRequest& request) {
    const auto keepAlive = shared_from_this();
    // The id is known beforehand, so request ids build on it, and takeOver() keeps it unless it is
    // empty.
    mSessionId = request.sessionId;
    mTradingSessionId = request.tradingSessionId;
    mTradingSessionSubId = request.tradingSessionSubId;
    begin(TransportSessionStatus::Connecting);
    ask(JobFactory::attach(*this, request, duration(mParams, option::loginTimeout)), &TransportSession::readAttach);
}

// The status comes last because its listeners may log out. If they did so before start(), stop()
// would find no pool, and the scheduler would be started after the logout.
void TransportSession::begin(TransportSessionStatus status) {
    mDisconnected = false;
    mScheduler->start(*mPool);
    setStatus(status);
}

void TransportSession::ask(std::shared_ptr<JobDasRequest> request, AnswerReader reader) {
    if (!mScheduler->isStarted()) return;  // a status listener has logged out
    // Noted before the job is added, since addJob() may send it within the call. A later request
    // replaces this one, whose answer then reaches no reader.
    mUserRequest = request;
    mAnswerReader = reader;
    mScheduler->addJob(std::move(request));
}

void TransportSession::logout() {
    if (std::exchange(mDisconnected, true)) return;
    const auto keepAlive = shared_from_this();
    // Forgotten first, so that withdrawing a pending login is not reported as a failed one.
    mUserRequest = nullptr;
    // The status comes first, so that the listeners of refused commands cannot send new ones.
    setStatus(TransportSessionStatus::Disconnecting);
    // The order matters: the old requests are taken back, the logout is passed to the channels
    // within addJob(), and stop() then drops the jobs. The session id is cleared last, because
    // request ids are built from it.
    mScheduler->withdrawAll();
    mScheduler->addJob(JobFactory::logout(*this));
    mScheduler->stop();
    mSessionId = "";
}

void TransportSession::onJobCompleted(Job& job) {
    if (&job == &pricePoll() && mPullPriceData) reportPrices();
    if (&job == mTradingPoll.get()) reportPoll();
    if (&job != mUserRequest.get()) return;
    // Cleared before the reader runs, because a status listener may start the next request from
    // there, and that one must not be wiped out. The local reference keeps the answered job alive.
    const auto answered = std::exchange(mUserRequest, nullptr);
    // An answer claimed by a job does not pass through receiveMessage(), so the time is noted here
    // too.
    mLastInboundTime = now();
    (this->*mAnswerReader)(answered->response());
}

JobDasMessage& TransportSession::pricePoll() const { return mPricePoll ? *mPricePoll : *mTradingPoll; }

void TransportSession::reportPrices() {
    const auto& poll = pricePoll();
    // With a sticking time of 0, prices that come 5000 ms after their poll was sent still count;
    // at 5001 ms no event is dispatched.
    if (now() - poll.sentTime() <= mStickingTime + latestPrices)
        dispatch(PricesPolledEvent(poll.untilDue() + mStickingTime));
}

// Failures of polls, pings and commands do not change the status here; the request noted by ask()
// does.
void TransportSession::onJobFailed(Job& job) {
    if (&job != mUserRequest.get()) return;
    const auto failed = std::exchange(mUserRequest, nullptr);
    const auto& [code, text] = failed->lastError();
    fail(code == base::httpError::security ? TransportErrorCode::DISTRUSTED : TransportErrorCode::NETWORK_PROBLEM,
         text);
}

void TransportSession::readSessionList(const MessageRef& answer) {
    auto sessions = readSessionListAnswer(answer);
    if (!sessions) return setStatus(TransportSessionStatus::Failed, sessions.error().text);
    mSessionList = std::move(*sessions);
    setStatus(TransportSessionStatus::SessionListLoaded);
}

void TransportSession::readLogin(const MessageRef& answer) { takeOver(readLoginAnswer(answer)); }

void TransportSession::readAttach(const MessageRef& answer) { takeOver(readAttachAnswer(answer)); }

void TransportSession::takeOver(base::Result<LoginAnswer> answer) {
    if (!answer) return fail(TransportErrorCode::LOGIN_FAILED, answer.error().text);
    // A login has cleared the id and takes the server's; an attach keeps the one it came with.
    // With neither, no further request could be numbered within the session, so the login fails.
    if (!mSessionId || mSessionId->empty()) mSessionId = answer->sessionId;
    if (!mSessionId) return fail(TransportErrorCode::LOGIN_FAILED, "Session identifier is missed");
    // Values missing from the answer leave the present ones as they are.
    mUserKind = answer->userKind.value_or(mUserKind);
    mUserId = answer->userId.value_or(mUserId);
    mServerVersion = answer->serverVersion.value_or(mServerVersion);
    if (answer->forceDelay) mForceDelay = Milliseconds(*answer->forceDelay);
    mLoginExtra = std::move(answer->extra);
    setStatus(TransportSessionStatus::Connected);
}

void TransportSession::fail(int code, std::string text) {
    // Stored before the status, so that listeners of the event can read the code that belongs to
    // it.
    mErrorCode = code;
    setStatus(TransportSessionStatus::Failed, std::move(text));
}

void TransportSession::receiveMessage(const MessageRef& message) {
    const bool ended = message->msgType() == FixDefs::MSGTYPE_USERRESPONSE &&
                       message->getIntValue(FixDefs::FLDTAG_USERSTATUS) == FixDefs::USERSTATUS_USERNOTRECOGNISED;
    // A notice that the session has ended changes the status and goes no further: it neither
    // counts as inbound traffic nor reaches the message listener. Its status text is preferred,
    // with the general text as a substitute.
    if (ended) {
        auto text = message->getStringValue(FixDefs::FLDTAG_USERSTATUSTEXT);
        if (!text) text = message->getStringValue(FixDefs::FLDTAG_TEXT);
        const auto reason = base::toLower(text.value_or(""));
        return setStatus(endOfSession(reason), reason);
    }
    mLastInboundTime = now();
    if (message->msgType() == FixDefs::MSGTYPE_MDBYTEARRAY) reportPrices();
    if (mMessageListener) mMessageListener->onMessage(message);
}

// Returns false, with nothing queued, unless logged in; true means queued, not answered. The jobs
// are added in one call, so that a single dispatch can pass them to the pool together.
bool TransportSession::postMessages(const MessageList& messages, RequestKind kind) {
    if (!isLoggedIn()) return false;
    const auto keepAlive = shared_from_this();
    std::vector<std::shared_ptr<Job>> jobs;
    for (const auto& message : messages) jobs.push_back(std::make_shared<JobDasCommand>(*this, message, kind));
    mScheduler->addJobs(jobs);
    return true;
}

bool TransportSession::hasLeft(std::string_view requestId) const { return mScheduler->hasLeft(requestId); }

bool TransportSession::withdraw(std::string_view requestId) { return mScheduler->withdraw(requestId); }

void TransportSession::forceReceive(Milliseconds delay) {
    // A delay of zero or less stands for the configured one, so forceReceive(0) uses 500 ms unless
    // the host or the login answer sets another.
    mTradingPoll->expectNews(delay > Milliseconds(0) ? delay : mForceDelay);
}

void TransportSession::afterNextPoll(std::function<void()> polled) {
    mPollListeners.emplace_back(now(), std::move(polled));
    forceReceive();
}

// A poll that was sent before does not count: its answer may be older.
void TransportSession::reportPoll() {
    const auto sentTime = mTradingPoll->sentTime();
    // The list is emptied first, so that a callback that registers another adds it to a fresh list
    // and not to the one being walked.
    for (auto& [since, polled] : std::exchange(mPollListeners, {})) {
        // Equal times do not count: for a listener added at 1000, a poll sent at 1000 is too old,
        // and one sent at 1001 will do.
        if (sentTime > since)
            polled();
        else
            mPollListeners.emplace_back(since, std::move(polled));
    }
    // Those left over need a poll sent later than this one, so it is brought forward.
    if (!mPollListeners.empty()) forceReceive();
}

std::string TransportSession::createNextRequestId() {
    if (!mSessionId) {
        // Before a session exists, time and a random number tell requests apart: at time 5000 with
        // a random value of 0.25, the id is "NewSession-5000-25000-1".
        return "NewSession-" + base::toText(now().count()) + "-" +
               base::toText(std::llround(mLoop.random() * 1e5)) + "-1";
    }
    // The comparison comes before the increment, so the highest number used is 134217713, and the
    // next request gets 1.
    mRequests = mRequests > lastRequestNumber ? 1 : mRequests + 1;
    return *mSessionId + "-" + base::toText(mRequests);
}

std::string TransportSession::getParameter(std::string_view name) const {
    const auto found = mParameters.find(name);
    return found == mParameters.end() ? std::string() : found->second;
}

void TransportSession::setParameter(std::string_view name, std::string text) {
    mParameters.insert_or_assign(std::string(name), std::move(text));
}

base::Loop::Milliseconds TransportSession::now() const { return mLoop.now(); }

std::shared_ptr<void> TransportSession::keepAlive() { return shared_from_this(); }

void TransportSession::onSessionLost() {
    mStatus = TransportSessionStatus::Disconnected;  // the event is dispatched below; nothing is sent from here on
    // Jobs are notified before stop(), which would drop them without a word. Unlike logout(), this
    // sends no farewell to the server.
    mScheduler->withdrawAll();
    mScheduler->stop();
    dispatch(TransportEvent(transportStatusChange, "Session was lost"));
}

void TransportSession::setStatus(TransportSessionStatus status, std::string text) {
    // The new status is in place when listeners run. Setting the same status again dispatches
    // nothing, and its text is dropped.
    if (std::exchange(mStatus, status) != status) dispatch(TransportEvent(transportStatusChange, std::move(text)));
}

}  // namespace net::quil
