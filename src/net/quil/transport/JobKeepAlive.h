// Checks whether a silent server is still there, and reports the session as lost if it is not.
#pragma once

#include "net/quil/transport/RecurrentJob.h"

namespace net::quil {

class JobKeepAlive final : public RecurrentJob {
public:
    using RecurrentJob::RecurrentJob;

    void onTick() override {}  // it is due after a period of silence, not a period after the last request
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
