#include "net/quil/transport/JobDasCommand.h"

#include <algorithm>

#include "base/ports/HttpClient.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"
#include "net/quil/transport/IMessageStreamerClient.h"

namespace net::quil {
namespace {

constexpr int pingCommand = 37;  // the session pings by itself; asked for by others, it is answered here

}  // namespace

JobDasCommand::JobDasCommand(IJobSession& session, MessageRef message, RequestKind kind, Milliseconds timeout)
    : Job(session, JobStatus::Ready), mMessage(std::move(message)), mKind(kind) {
    setTimeout(timeout);
    MessageUtils::setMessageHeader(*mMessage, session);
}

MessageRef JobDasCommand::createRequest() {
    if (mMessage->getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID) != pingCommand) return mMessage;
    setStatus(JobStatus::Completed);
    auto answer = answerOfOurOwn(FixDefs::MSGTYPE_BRIXARESPONSE);
    auto params = std::make_shared<FieldGroupList>();
    MessageUtils::putStringParam(*params, "DAS", "0\n");
    answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    mSession.receiveMessage(answer);
    return nullptr;
}

void JobDasCommand::onRequestSent() {
    Job::onRequestSent();
    mSession.forceReceive();
}

// A table is only read, so it can be asked for twice. Its first answer counts.
Job::Remedy JobDasCommand::remedy(Milliseconds answeredSentTime) {
    constexpr Milliseconds patience{2000};
    const bool isLate = answeredSentTime >= sentTime() && mSession.now() - sentTime() >= patience;
    if (mKind != RequestKind::table || !isLate || std::exchange(mWasAskedAgain, true)) return Remedy::wait;
    return Remedy::askAgain;
}

// A batch can be answered by a message for each of its requests.
bool JobDasCommand::isMine(std::string_view requestId) const {
    if (requestId.empty()) return false;
    if (requestId == mMessage->text(FixDefs::FLDTAG_TESTREQID)) return true;
    const auto requests = mMessage->getListValue(FixDefs::FLDTAG_EMBMSG);
    return requests && std::ranges::any_of(requests->groups(), [requestId](const auto& request) {
               return request->text(FixDefs::FLDTAG_TESTREQID) == requestId;
           });
}

bool JobDasCommand::acceptResponse(const MessageRef& message, std::string_view requestId) {
    if (!isMine(requestId)) return false;
    mSession.receiveMessage(message);
    // The server ended the session instead of answering, and the session kept the message to itself.
    if (message->msgType() == FixDefs::MSGTYPE_USERRESPONSE) {
        const auto text = message->getStringValue(FixDefs::FLDTAG_USERSTATUSTEXT);
        refuse(FixDefs::REJECT_NO_ANSWER, text ? *text : std::string(message->text(FixDefs::FLDTAG_TEXT)));
    }
    setStatus(JobStatus::Completed);
    if (mKind == RequestKind::command) mSession.forceReceive();  // it may have been carried out only now
    return true;
}

void JobDasCommand::onError(const base::Error& error) {
    if (error.code == IMessageStreamerClient::unsent || error.code == base::httpError::security)
        return onWithdrawn();
    refuse(FixDefs::REJECT_NO_ANSWER, error.text);
}

void JobDasCommand::onWithdrawn() { refuse(FixDefs::REJECT_NOT_SENT, {}); }

void JobDasCommand::refuse(int code, const std::string& text) {
    if (status() != JobStatus::Executing) return;
    auto refusal = answerOfOurOwn(FixDefs::MSGTYPE_BRIXAREQUESTREJECT);
    refusal->setIntValue(FixDefs::FLDTAG_BRIXAREQUESTREJECT, code);
    refusal->setStringValue(FixDefs::FLDTAG_TEXT, text);
    refusal->setStringValue(FixDefs::FLDTAG_BRIXAERRORDETAILS, text);
    mSession.receiveMessage(refusal);
}

MessageRef JobDasCommand::answerOfOurOwn(std::string_view type) const {
    auto answer = std::make_shared<Message>(type);
    MessageUtils::setMessageHeader(*answer, mSession, std::string(mMessage->text(FixDefs::FLDTAG_TESTREQID)));
    answer->setIntValue(FixDefs::FLDTAG_BRIXACOMMANDID, mMessage->getIntValue(FixDefs::FLDTAG_BRIXACOMMANDID));
    return answer;
}

}  // namespace net::quil
