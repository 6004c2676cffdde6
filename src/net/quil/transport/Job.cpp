#include "net/quil/transport/Job.h"

namespace net::quil {

bool Job::isTimeoutExpired() const {
    return mStatus == JobStatus::Executing && mTimeout > Milliseconds(0) && mSession.now() - mSentTime >= mTimeout;
}

void Job::onRequestSent() {
    setStatus(JobStatus::Executing);
    mSentTime = mSession.now();
}

}  // namespace net::quil
