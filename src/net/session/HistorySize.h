// How many closed positions sessions ask their server for. It is set before there is a session, and counts for all.
#pragma once

#include <cstdint>

#include "base/Context.h"

namespace net {

struct HistorySize {
    static std::int32_t& current() { return base::Context::current().get<HistorySize>().count; }

    std::int32_t count = 30;
};

}  // namespace net
