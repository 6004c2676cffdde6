// The one thread on which everything happens: timers, frames, clocks and chance.
//
// An exception that leaves a callback is a programming error: the loop catches it and hands it to `onError`.
#pragma once

#include <chrono>
#include <exception>
#include <functional>

#include "base/Instant.h"
#include "base/Subscription.h"

namespace base {

class Loop {
public:
    using Call = std::function<void()>;
    using Milliseconds = std::chrono::milliseconds;

    virtual ~Loop() = default;

    // Once, after the delay and never inside this call. Dropping the subscription cancels it.
    [[nodiscard]] virtual Subscription after(Milliseconds delay, Call call) = 0;
    // Again and again, first after one period. After a stall one call comes, not a burst.
    [[nodiscard]] virtual Subscription every(Milliseconds period, Call call) = 0;
    // Once, when the display is ready for the next picture. Comes for hidden windows too.
    [[nodiscard]] virtual Subscription nextFrame(Call call) = 0;
    // Once, in the next turn of the loop; cannot be taken back.
    virtual void defer(Call call) = 0;

    // Since the start, never going back, going on while the device sleeps, never 0.
    virtual Milliseconds now() const = 0;
    virtual Instant wallClock() const = 0;
    virtual double random() = 0;  // evenly spread from 0 to below 1

    std::function<void(std::exception_ptr)> onError;
};

}  // namespace base
