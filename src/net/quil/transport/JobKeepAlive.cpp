/*
 * Decides before each dispatch whether the server has been silent for a period, and if so makes
 * the job ready to send a test request. An answer with the latest request's id, or recent inbound
 * traffic, clears the count of unanswered tests; once that count reaches its limit, the next
 * silent period ends the session.
 */
#include "net/quil/transport/JobKeepAlive.h"

#include <algorithm>

#include "base/Log.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace net::quil {
namespace {

constexpr int mostUnanswered = 4;

}  // namespace

// Servers before version 2 don't know this request, and would be taken for silent.
bool JobKeepAlive::isUnderstood() const {
    const auto version = mSession.serverVersion();
    return !version.empty() && !version.starts_with("1.");
}

void JobKeepAlive::beforeDispatch() {
    if (status() == JobStatus::Ready || !mSession.isLoggedIn()) return;
    const auto now = mSession.now();
    const auto lastInbound = mSession.lastInboundTime();
    // Silence counts from the last inbound message or the last test, whichever is later. With a
    // period of 20 s and no early failures, tests leave after about 20, 40, 60 and 80 s, and the
    // session is lost at about 100 s.
    const auto quiet = now - std::max(lastInbound, mRequestTime);
    if (quiet <= period()) {
        if (now - lastInbound <= period()) mUnanswered = 0;
        return;
    }
    if (sinceReset() < period() || !isUnderstood()) return;
    if (mUnanswered < mostUnanswered) return setStatus(JobStatus::Ready);
    base::Log::debug("session is lost");
    mSession.onSessionLost();
}

MessageRef JobKeepAlive::createRequest() {
    mRequestId = mSession.createNextRequestId();
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_TESTREQUEST);
    MessageUtils::setMessageHeader(*message, mSession, mRequestId);
    mRequestTime = mSession.now();
    ++mUnanswered;
    return message;
}

bool JobKeepAlive::acceptResponse(const MessageRef&, std::string_view requestId) {
    if (mRequestId.empty() || requestId != mRequestId) return false;
    mUnanswered = 0;
    return true;
}

}  // namespace net::quil
