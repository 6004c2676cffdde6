// Runs a callback of the client. An exception from it goes to the loop's `onError`, never into Qt's event loop.
#pragma once

#include <exception>
#include <utility>

#include "base/Loop.h"

namespace qt {

// Without an `onError` the program terminates, so that the error is not lost.
template <class Call>
void guarded(base::Loop& loop, Call&& call) noexcept {
    try {
        std::forward<Call>(call)();
    } catch (...) {
        if (!loop.onError) std::terminate();
        loop.onError(std::current_exception());
    }
}

}  // namespace qt
