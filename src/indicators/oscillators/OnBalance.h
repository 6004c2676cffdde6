// The step of an on-balance line: the volume is added when the close rises and subtracted when it falls.
#pragma once

#include "indicators/engine/LuaTickHistoryBridge.h"

namespace indicators::oscillators {

inline double onBalance(const Stream& line, int p, const Stream& close, double volume) {
    if (!line.hasData(p - 1)) return volume;
    if (close[p] > close[p - 1]) return line[p - 1] + volume;
    return close[p] < close[p - 1] ? line[p - 1] - volume : line[p - 1];
}

}  // namespace indicators::oscillators
