// A point in time, independent of any zone. Only TimeZoneManager converts it to a clock reading and back.
#pragma once

#include <chrono>

namespace base {

using Instant = std::chrono::sys_time<std::chrono::milliseconds>;

}  // namespace base
