// A job that repeats one period after its last answer or failure, while the session is logged in.
#pragma once

#include "net/quil/transport/Job.h"

namespace net::quil {

class RecurrentJob : public Job {
public:
    RecurrentJob(IJobSession& session, Milliseconds period);

    Milliseconds period() const { return mPeriod; }  // a negative one never ends
    Milliseconds untilDue() const { return mPeriod - sinceReset(); }
    // Makes the job due earlier, never later.
    void forceReschedule(Milliseconds delay = {});

    void onTick() override;
    void onRequestCompleted() override { waitAgain(); }

protected:
    void setPeriod(Milliseconds period);                               // a new one counts from now on
    void setNextPeriod(Milliseconds period) { mNextPeriod = period; }  // once, from the next reset; 0 for none
    void waitAgain();
    Milliseconds sinceReset() const { return mSession.now() - mReset; }

private:
    void resetTimer();

    Milliseconds mPeriod;
    Milliseconds mNextPeriod{0};
    Milliseconds mReset;
};

}  // namespace net::quil
