// Tells the data model when its prices are no longer live: when nothing has been heard of the price server for some
// seconds, although it was asked, and when the device has slept. A price that hardly ever moves stays live as long
// as the server answers.
#pragma once

#include "base/SleepWatch.h"

namespace model {
class FXDataModel;
}

namespace net {

class PriceAge final {
public:
    using Milliseconds = base::Loop::Milliseconds;
    static constexpr Milliseconds LONGEST_SILENCE{10'000};

    // Both must outlive this object.
    PriceAge(base::Loop& loop, model::FXDataModel& model);

    void start();  // from now on the server should be heard
    // The server has sent something. A server that is polled will not be heard before the next poll.
    void heard(Milliseconds untilNext = Milliseconds(0));
    void lost();  // there is no price server until something is heard again
    void stop() { mCheck.end(); }

private:
    void check();

    base::Loop& mLoop;
    model::FXDataModel& mModel;
    Milliseconds mDeadline{0};
    base::Subscription mCheck;
    base::SleepWatch mSleep;
};

}  // namespace net
