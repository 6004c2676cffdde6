// Asks a silent server whether it is still there, and declares the session lost when it isn't.
#pragma once

#include "net/quil/jobs/RecurrentJob.h"

namespace net::quil {

class JobKeepAlive final : public RecurrentJob {
public:
    using RecurrentJob::RecurrentJob;

    JobStatus status() override;  // becomes ready, or ends the session, when it is read
    void onTick() override {}
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;

private:
    MessageRef createRequest() override;
    bool understood() const;

    std::string mRequestId;
    int mUnanswered = 0;
    Milliseconds mRequestTime{0};
};

}  // namespace net::quil
