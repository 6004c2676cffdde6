#include "net/quil/transport/Job.h"

namespace net::quil {

bool Job::isTimeoutExpired() const {
    return mStatus == JobStatus::Executing && mTimeout > Milliseconds(0) && mSession.now() - mSentTime >= mTimeout;
}

MessageRef Job::nextRequest() {
    mRequest = createRequest();
    if (mRequest) {
        mStatus = JobStatus::Executing;
        mSentTime = mSession.now();
    }
    return mRequest;
}

void Job::onRequestSent() { mSentTime = mSession.now(); }

}  // namespace net::quil
