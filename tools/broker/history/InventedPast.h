// The prices of one instrument before the broker was started. They lead up to its first quote; weekends are empty.
//
// Days are read from the path that the market follows. Hours are split out of days and minutes out of hours.
#pragma once

#include <cstdint>
#include <vector>

#include "broker/Market.h"

namespace broker {

class InventedPast {
public:
    enum class Detail { minutes, hours, days };

    static constexpr std::int64_t firstDay = 10'959;  // 2000-01-03

    InventedPast(const Market& market, int offerId);

    std::vector<Candle> candlesOf(std::int64_t day, Detail detail);  // of one trading day, oldest first

private:
    Candle dayCandle(base::Instant begin, base::Instant end);
    double bidAtAge(std::chrono::milliseconds age);
    std::vector<Candle> split(const std::vector<Candle>& candles, base::Instant end,
                              std::chrono::milliseconds step) const;

    Market::Past mPath;
    Candle mFirstRecorded;
    int mDigits;
};

}  // namespace broker
