// Sends one command. Its result goes to the session: the server's answer, or a refusal created by the client.
#pragma once

#include "net/quil/transport/Job.h"

namespace net::quil {

class JobDasCommand final : public Job {
public:
    explicit JobDasCommand(IJobSession& session, MessageRef message, Milliseconds timeout = {});

    void onRequestSent() override;
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;
    void onError(const std::string& text) override;

private:
    MessageRef createRequest() override;
    MessageRef answerOfOurOwn(std::string_view type) const;

    const MessageRef mMessage;
};

}  // namespace net::quil
