// A moment in the world, the same for everybody. Only TimeZoneManager turns it into a clock's reading and back.
#pragma once

#include <chrono>

namespace base {

using Instant = std::chrono::sys_time<std::chrono::milliseconds>;

}  // namespace base
