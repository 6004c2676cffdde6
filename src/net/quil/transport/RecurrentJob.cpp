/*
 * Measures time from mReset: the job becomes ready once a full period has passed since then, so
 * rescheduling works by moving mReset.
 */
#include "net/quil/transport/RecurrentJob.h"

#include <algorithm>
#include <utility>

namespace net::quil {

RecurrentJob::RecurrentJob(IJobSession& session, Milliseconds period)
    : Job(session), mPeriod(period), mReset(session.now()) {}

void RecurrentJob::onTick() {
    const bool due = mPeriod >= Milliseconds(0) && sinceReset() >= mPeriod;
    if (due && status() == JobStatus::Waiting && mSession.isLoggedIn()) setStatus(JobStatus::Ready);
}

void RecurrentJob::forceReschedule(Milliseconds delay) {
    if (status() != JobStatus::Waiting || delay >= mPeriod) return;
    // With a period of 3000 at time 10000, a delay of 500 moves mReset back to 7500, so the job is
    // due at 10500; an even earlier mReset stays.
    mReset = std::min(mReset, mSession.now() + delay - mPeriod);
}

void RecurrentJob::setPeriod(Milliseconds period) {
    if (period == mPeriod) return;
    mPeriod = period;
    resetTimer();
}

void RecurrentJob::waitAgain() {
    resetTimer();
    setStatus(JobStatus::Waiting);
}

void RecurrentJob::resetTimer() {
    mReset = mSession.now();
    if (const auto next = std::exchange(mNextPeriod, Milliseconds(0)); next > Milliseconds(0))
        mReset += next - mPeriod;
}

}  // namespace net::quil
