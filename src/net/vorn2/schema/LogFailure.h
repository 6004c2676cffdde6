// Writes why a schema or a message could not be read or written to the debug log.
#pragma once

#include <string>

#include "base/Log.h"

namespace net::vorn2 {

// Joins the parts to one line, and returns false so that a failing step can end with `return logFailure(...)`.
// Pass names only: the value of a field may be a password or a session id.
template <class... Parts>
bool logFailure(const Parts&... parts) {
    if (!base::Log::enabled()) return false;
    std::string line;
    (line.append(parts), ...);
    base::Log::debug(line);
    return false;
}

}  // namespace net::vorn2
