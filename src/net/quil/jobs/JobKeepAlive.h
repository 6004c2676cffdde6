// Asks a silent server whether it is still there, and declares the session lost when it isn't.
#pragma once

#include "net/quil/jobs/RecurrentJob.h"

namespace net::quil {

class JobKeepAlive final : public RecurrentJob {
public:
    using RecurrentJob::RecurrentJob;

    void onTick() override {}  // what counts is the silence, not the time since the last one
    void beforeDispatch() override;
    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;

private:
    MessageRef createRequest() override;
    bool isUnderstood() const;

    std::string mRequestId;
    int mUnanswered = 0;
    Milliseconds mRequestTime{0};
};

}  // namespace net::quil
