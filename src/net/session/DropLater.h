// Lets an object go in the next turn of the loop, since it may be at work further up: connections tell of their end
// while they still have something to do.
#pragma once

#include <memory>
#include <utility>

#include "base/ports/Loop.h"

namespace net {

template <class T>
void dropLater(base::Loop& loop, std::unique_ptr<T>& object) {
    if (object) loop.defer([last = std::shared_ptr<T>(std::move(object))] {});
}

}  // namespace net
