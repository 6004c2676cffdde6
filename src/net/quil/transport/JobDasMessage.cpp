#include "net/quil/transport/JobDasMessage.h"

#include <algorithm>

#include "base/Context.h"
#include "base/Log.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace net::quil {
namespace {

// Longer than the keep-alive job needs to notice a dead line.
constexpr std::chrono::seconds longestPollFailure{120};

struct MarketDepthSetting {
    bool wanted = false;
};

// The id begins with the server session's id, which must not appear in a log.
std::string_view countOf(std::string_view requestId) { return requestId.substr(requestId.rfind('-') + 1); }

}  // namespace

JobDasMessage::JobDasMessage(IJobSession& session, Milliseconds period, Milliseconds stickingTime)
    : RecurrentJob(session, period), mStickingTime(stickingTime) {}

void JobDasMessage::setMarketDepth(bool wanted) {
    base::Context::current().get<MarketDepthSetting>().wanted = wanted;
}

void JobDasMessage::setPullingPeriod(Milliseconds period) {
    if (period == this->period()) return;
    setPeriod(period);
    forceReschedule();
}

void JobDasMessage::expectNews(Milliseconds delay) {
    mNewsDue = mSession.now() + delay;
    if (status() != JobStatus::Executing) return forceReschedule(delay);
    mNextDelay = std::min(delay, mNextDelay.value_or(delay));
    mExpected = std::min(mExpected, mSession.now() + delay);  // the server need not hold this one any longer
}

void JobDasMessage::continuePolling() {
    waitAgain();
    if (mNextDelay) forceReschedule(*mNextDelay);
}

void JobDasMessage::onRequestSent() {
    RecurrentJob::onRequestSent();
    mExpected = sentTime() + mStickingTime;
    mNextDelay.reset();
}

// The server sends the same news again, so nothing is lost. A slow server gets more time with each repetition, and
// also while it answers nothing else, unless it must have news.
Job::Remedy JobDasMessage::remedy(Milliseconds answeredSentTime) {
    constexpr Milliseconds patienceWithSilence{5000};
    const bool isLost = mNewsDue || answeredSentTime >= sentTime();
    const auto patience = isLost ? mPatience : std::max(mPatience, patienceWithSilence);
    if (mSession.now() - mExpected < patience) return Remedy::wait;
    mPatience *= 2;
    mNextDelay = Milliseconds(0);
    return Remedy::abort;
}

MessageRef JobDasMessage::createRequest() {
    mRequestId = mSession.createNextRequestId();
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_BRIXAREQUEST);
    MessageUtils::setMessageHeader(*message, mSession, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_BRIXACOMMANDID, "0");
    const auto sticking = static_cast<std::int32_t>(mStickingTime.count());
    if (sticking != 0) message->setIntValue("WaitTime", sticking);

    auto params = std::make_shared<FieldGroupList>();
    mSentCursor = mSession.cursor();
    MessageUtils::putStringParam(*params, "BrcastID", mSentCursor.broadcastId);
    MessageUtils::putStringParam(*params, "MsgID", mSentCursor.messageId);
    MessageUtils::putStringParam(*params, "MailID", mSentCursor.mailId);
    if (auto offers = mSession.getParameter("POLL_INSTRUMENT"); !offers.empty()) {
        MessageUtils::putStringParam(*params, "POLL_INSTRUMENT", std::move(offers));
    }
    MessageUtils::putIntParam(*params, "TimeOut", sticking);
    MessageUtils::putLongParam(*params, "MessageFlags", mMessageFlags);
    const bool depth = base::Context::current().get<MarketDepthSetting>().wanted;
    MessageUtils::putStringParam(*params, "MarketDepth", depth ? "true" : "false");
    message->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    return message;
}

bool JobDasMessage::acceptResponse(const MessageRef& message, std::string_view requestId) {
    if (mRequestId.empty() || requestId != mRequestId) return false;
    if (base::Log::enabled()) base::Log::debug("Das message response for " + std::string(countOf(requestId)));
    if (message->msgType() != FixDefs::MSGTYPE_DASMESSAGE) {
        base::Log::debug("Unexpected response for das message");
        return false;
    }
    mPatience = std::max(usualPatience, 2 * (mSession.now() - mExpected));
    if (mNewsDue && sentTime() >= *mNewsDue) mNewsDue.reset();
    setNextPeriod(Milliseconds(message->getIntValue(FixDefs::FLDTAG_BRIXATIMINGINTERVAL)));
    readNews(message);
    return true;
}

// An unanswered poll doesn't end the polling. An answer may hold nothing but prices, which name no request.
void JobDasMessage::onCommunicationCompleted(bool isAnswered) {
    if (isAnswered) mFailingSince.reset();
    continuePolling();
}

// The server may go on answering other requests, and the tables would look current while they are frozen.
void JobDasMessage::onError(const base::Error&) {
    if (!mFailingSince) mFailingSince = mSession.now();
    if (mSession.now() - *mFailingSince >= longestPollFailure) mSession.onSessionLost();
}

// The text begins "...;SERVERTIME;BROADCASTID;MESSAGEID;MAILID;". Without these there is no news in it.
void JobDasMessage::readNews(const MessageRef& message) {
    auto rest = message->text(FixDefs::FLDTAG_TEXT);
    std::string_view fields[5];
    for (auto& field : fields) {
        const auto end = rest.find(';');
        if (end == rest.npos) return;
        field = rest.substr(0, end);
        rest.remove_prefix(end + 1);
    }
    // What this answer only repeats may have advanced since, with the answer to a poll for other data.
    auto cursor = mSession.cursor();
    const auto advance = [](std::string& to, std::string_view answered, const std::string& sent) {
        if (answered != sent) to = answered;
    };
    advance(cursor.broadcastId, fields[2], mSentCursor.broadcastId);
    advance(cursor.messageId, fields[3], mSentCursor.messageId);
    advance(cursor.mailId, fields[4], mSentCursor.mailId);
    mSession.setCursor(std::move(cursor));
    mSession.receiveMessage(message);
}

}  // namespace net::quil
