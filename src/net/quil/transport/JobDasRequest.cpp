#include "net/quil/transport/JobDasRequest.h"

#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace net::quil {

JobDasRequest::JobDasRequest(IJobSession& session, MessageRef message, Milliseconds timeout)
    : Job(session, JobStatus::Ready), mMessage(std::move(message)) {
    setTimeout(timeout);
}

MessageRef JobDasRequest::createRequest() {
    MessageUtils::setMessageHeader(*mMessage, mSession);
    return mMessage;
}

bool JobDasRequest::acceptResponse(const MessageRef& message, std::string_view requestId) {
    if (requestId.empty() || requestId != mMessage->text(FixDefs::FLDTAG_TESTREQID)) return false;
    mResponse = message;
    setStatus(JobStatus::Completed);
    return true;
}

}  // namespace net::quil
