// Leaves requests unanswered for longer than a client waits, then closes their connections.
#pragma once

#include "base/Loop.h"
#include "base/Subscriptions.h"
#include "broker/Service.h"

namespace broker::deposits {

class Silence {
public:
    explicit Silence(base::Loop& loop) : mLoop(loop) {}

    void ignore(Service::Reply reply) {
        mWaits += mLoop.after(std::chrono::minutes(1), [reply] { reply({Service::noAnswer, {}, {}}); });
    }

private:
    base::Loop& mLoop;
    base::Subscriptions mWaits;
};

}  // namespace broker::deposits
