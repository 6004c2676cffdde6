// Sends one command, or another request for a single answer. Its result goes to the session: the server's answer,
// or a refusal created by the client.
#pragma once

#include "net/quil/transport/Job.h"

namespace net::quil {

class JobDasCommand final : public Job {
public:
    JobDasCommand(IJobSession& session, MessageRef message, RequestKind kind, Milliseconds timeout = {});

    RequestKind kind() const override { return mKind; }
    void onRequestSent() override;
    Remedy remedy(Milliseconds answeredSentTime) override;
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;
    void onError(const base::Error& error) override;
    void onWithdrawn() override;

private:
    MessageRef createRequest() override;
    bool isMine(std::string_view requestId) const;
    MessageRef answerOfOurOwn(std::string_view type) const;
    void refuse(int code, const std::string& text);

    const MessageRef mMessage;
    const RequestKind mKind;
    bool mWasAskedAgain = false;
};

}  // namespace net::quil
