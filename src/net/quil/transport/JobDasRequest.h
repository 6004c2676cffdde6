// A request that is sent once and keeps its answer for the caller.
#pragma once

#include "net/quil/transport/Job.h"

namespace net::quil {

class JobDasRequest final : public Job {
public:
    JobDasRequest(IJobSession& session, MessageRef message, Milliseconds timeout);

    const MessageRef& response() const { return mResponse; }  // null until it has come
    const base::Error& lastError() const { return mLastError; }

    bool acceptResponse(const MessageRef& message, std::string_view requestId) override;
    void onError(const base::Error& error) override { mLastError = error; }

private:
    MessageRef createRequest() override;

    const MessageRef mMessage;
    MessageRef mResponse;
    base::Error mLastError;
};

}  // namespace net::quil
