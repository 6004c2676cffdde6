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
        const double high = std::max(open, close) + noise.next() * stride / 4;
        const double low = std::min(open, close) - noise.next() * stride / 4;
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

// Stretches what lies outside the whole candle's body, so that the walk's extremes become its high and low.
double fitted(double price, const Candle& walked, const Candle& whole) {
    const auto [bottom, top] = std::minmax(whole.open, whole.close);
    if (price > top) return top + (price - top) / (walked.high - top) * (whole.high - top);
    if (price < bottom) return bottom - (bottom - price) / (bottom - walked.low) * (bottom - whole.low);
    return price;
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
    for (auto time = whole.time; auto& candle : candles) {
        candle.time = std::exchange(time, time + step);
        for (double* price : {&candle.open, &candle.high, &candle.low, &candle.close})
            *price = std::round(fitted(*price, walked, whole) * scale) / scale;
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
