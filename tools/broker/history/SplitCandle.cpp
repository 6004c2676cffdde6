#include "broker/history/SplitCandle.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numeric>
#include <utility>

namespace broker {

namespace {

using namespace std::chrono_literals;

class Noise {
public:
    explicit Noise(std::uint64_t seed) : mState(seed * 0x9E3779B97F4A7C15u) {}

    double next() {  // between 0 and 1, never 0
        mState = mState * 6364136223846793005u + 1442695040888963407u;
        return static_cast<double>((mState >> 40) + 1) * 0x1p-24;
    }

private:
    std::uint64_t mState;
};

struct Walk {
    std::vector<Candle> candles;
    Candle sum;
};

// A random walk from the open to the close whose range is about that of the whole candle.
Walk walkThrough(const Candle& whole, int count, Noise& noise) {
    const double stride = (whole.high - whole.low) / std::sqrt(count) * 1.6;
    std::vector<double> moves(static_cast<std::size_t>(count));
    for (auto& move : moves) move = (noise.next() - noise.next()) * stride;
    const double drift = (whole.close - whole.open - std::reduce(moves.begin(), moves.end())) / count;

    Walk walk{{}, {whole.time, whole.open, whole.open, whole.open, whole.open}};
    for (const double move : moves) {
        const double open = walk.sum.close, close = open + move + drift;
        // No hour is so calm that its minutes would look like a closed market.
        const double high = std::max(open, close) + (0.4 + noise.next()) * stride / 4;
        const double low = std::min(open, close) - (0.4 + noise.next()) * stride / 4;
        walk.candles.push_back({{}, open, high, low, close, whole.spread});
        walk.sum.append(walk.candles.back());
    }
    return walk;
}

// Of a few walks, the one whose extremes need the least correction.
Walk bestWalkThrough(const Candle& whole, int count, Noise& noise) {
    const auto error = [&](const Walk& walk) {
        return std::abs(walk.sum.high - whole.high) + std::abs(walk.sum.low - whole.low);
    };
    auto best = walkThrough(whole, count, noise);
    for (int attempt = 0; attempt < 3; ++attempt)
        if (auto other = walkThrough(whole, count, noise); error(other) < error(best)) best = std::move(other);
    return best;
}

// Where the walk stays within the whole candle, it is stretched outside the candle's body. Where it goes further,
// it bounces off the high or the low: squeezed into a short wick, it would be a flat line.
double fitted(double price, const Candle& walked, const Candle& whole) {
    const auto [bottom, top] = std::minmax(whole.open, whole.close);
    if (price > top && walked.high < whole.high)
        return top + (price - top) / (walked.high - top) * (whole.high - top);
    if (price < bottom && walked.low > whole.low)
        return bottom - (bottom - price) / (bottom - walked.low) * (bottom - whole.low);
    if (price > whole.high) price = 2 * whole.high - price;
    if (price < whole.low) price = 2 * whole.low - price;
    return std::clamp(price, whole.low, whole.high);
}

// The candles of the walk, fitted between the extremes of the whole one, which they reach.
void fit(std::vector<Candle>& candles, const Candle& walked, const Candle& whole) {
    for (auto& candle : candles) {
        const double upperWick = candle.high - std::max(candle.open, candle.close);
        const double lowerWick = std::min(candle.open, candle.close) - candle.low;
        candle.open = fitted(candle.open, walked, whole);
        candle.close = fitted(candle.close, walked, whole);
        candle.high = std::min(std::max(candle.open, candle.close) + upperWick, whole.high);
        candle.low = std::max(std::min(candle.open, candle.close) - lowerWick, whole.low);
    }
    std::ranges::max_element(candles, {}, &Candle::high)->high = whole.high;
    std::ranges::min_element(candles, {}, &Candle::low)->low = whole.low;
}

void shareOutVolume(std::vector<Candle>& candles, int volume, Noise& noise) {
    const double average = static_cast<double>(volume) / static_cast<double>(candles.size());
    int given = 0;
    for (std::size_t done = 1; auto& candle : candles) {
        const auto due = static_cast<int>(average * (static_cast<double>(done) + (noise.next() - 0.5) * 0.6));
        candle.volume = (done++ == candles.size() ? volume : due) - given;
        given += candle.volume;
    }
}

}  // namespace

std::vector<Candle> splitCandle(const Candle& whole, base::Instant end, std::chrono::milliseconds step,
                                int digits) {
    const double scale = std::pow(10, digits);
    const auto count = static_cast<int>((end - whole.time + step - 1ms) / step);
    Noise noise(static_cast<std::uint64_t>((whole.time + step).time_since_epoch().count() +
                                           std::llround(whole.open * scale)));

    auto [candles, walked] = bestWalkThrough(whole, count, noise);
    fit(candles, walked, whole);
    for (auto time = whole.time; auto& candle : candles) {
        candle.time = std::exchange(time, time + step);
        for (double* price : {&candle.open, &candle.high, &candle.low, &candle.close})
            *price = std::round(*price * scale) / scale;
    }
    shareOutVolume(candles, whole.volume, noise);
    return candles;
}

std::vector<Candle> splitIntoTicks(const Candle& minute) {
    const bool rises = minute.close >= minute.open;
    std::vector<Candle> ticks;
    for (const double bid :
         {minute.open, rises ? minute.low : minute.high, rises ? minute.high : minute.low, minute.close}) {
        const int number = static_cast<int>(ticks.size());
        ticks.push_back(
            {minute.time + number * 15s, bid, bid, bid, bid, minute.spread, minute.volume * (number + 1) / 4});
    }
    return ticks;
}

}  // namespace broker
