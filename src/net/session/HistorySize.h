// How many closed positions a session requests from its server. It is set before any session exists and applies to
// all.
#pragma once

#include <cstdint>

#include "base/Context.h"

namespace net {

struct HistorySize {
    static std::int32_t& current() { return base::Context::current().get<HistorySize>().count; }

    std::int32_t count = 30;
};

}  // namespace net
