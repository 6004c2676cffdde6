// The ping: it tells the server how fast its answers arrive.
#pragma once

#include "net/quil/transport/RecurrentJob.h"

namespace net::quil {

class JobDasPinger final : public RecurrentJob {
public:
    using RecurrentJob::RecurrentJob;

    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;

private:
    MessageRef createRequest() override;

    std::string mRequestId;
    int mSent = 0;
    int mUnanswered = 0;
    std::int64_t mLatency = 0;  // milliseconds
    std::int64_t mAverage = 0;
    Milliseconds mRequestTime{0};
};

}  // namespace net::quil
