// Runs a callback of the client. What escapes from it ends at the loop's `onError`, never in Qt's event loop.
#pragma once

#include <exception>
#include <utility>

#include "base/ports/Loop.h"

namespace qt {

// Without an `onError` the program ends: nobody else would ever hear of the error.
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
