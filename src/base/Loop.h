// The single-threaded event loop: timers, frames, clocks and random numbers.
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

    // Calls once after the delay, never inside this call. Ending the subscription cancels it.
    [[nodiscard]] virtual Subscription after(Milliseconds delay, Call call) = 0;
    // Calls repeatedly, first after one period. After a stall there is one call, not a burst.
    [[nodiscard]] virtual Subscription every(Milliseconds period, Call call) = 0;
    // Calls once when the display is ready for the next frame, also if the window is hidden.
    [[nodiscard]] virtual Subscription nextFrame(Call call) = 0;
    // Calls once in the next turn of the loop; cannot be cancelled.
    virtual void defer(Call call) = 0;

    // Monotonic time since the start. It continues while the device sleeps and is never 0.
    virtual Milliseconds now() const = 0;
    virtual Instant wallClock() const = 0;
    virtual double random() = 0;  // evenly spread from 0 to below 1

    std::function<void(std::exception_ptr)> onError;
};

}  // namespace base
