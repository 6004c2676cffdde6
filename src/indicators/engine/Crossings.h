// Whether a stream has passed a level or another stream between the period before and this one.
//
// Touching is not crossing, and a period without a known predecessor never crosses. A negative period counts from
// the end.
#pragma once

#include "indicators/engine/LuaTickHistoryBridge.h"

namespace indicators {

struct CrossLevels {
    double before = notANumber;
    double now = notANumber;

    CrossLevels(double level) : before(level), now(level) {}
    CrossLevels(const Stream& stream, int period) {
        if (period < 0) period += stream.size();
        if (period <= stream.first()) return;
        before = stream[period - 1];
        now = stream[period];
    }
};

inline bool crossesOver(CrossLevels a, CrossLevels b) { return a.before < b.before && a.now > b.now; }
inline bool crossesUnder(CrossLevels a, CrossLevels b) { return crossesOver(b, a); }
inline bool crosses(CrossLevels a, CrossLevels b) { return crossesOver(a, b) || crossesUnder(a, b); }

}  // namespace indicators
