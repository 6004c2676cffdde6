// Invents shorter candles that add up exactly to a given one, so that all periods of a history agree with each
// other.
#pragma once

#include <chrono>
#include <vector>

#include "broker/history/Candle.h"

namespace broker {

// Candles of length `step` from the whole one's begin until `end`, with prices of `digits` decimals. Equal
// arguments give equal candles.
std::vector<Candle> splitCandle(const Candle& whole, base::Instant end, std::chrono::milliseconds step, int digits);

std::vector<Candle> splitIntoTicks(const Candle& minute);  // its open, its extremes and its close

}  // namespace broker
