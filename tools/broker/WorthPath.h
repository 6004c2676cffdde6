// The value of one currency or index over time: a random walk that depends only on the seed. The market follows it,
// and price histories are computed from it.
#pragma once

#include <array>
#include <chrono>
#include <cstdint>

namespace broker {

class WorthPath {
public:
    // On a calm day a worth of restlessness 1 ends about half a percent from where it began.
    WorthPath(std::uint64_t seed, double restlessness) : mSeed(seed), mRestlessness(restlessness) {}

    // The logarithm of the worth, against no point in particular. Cheapest where time goes on in small steps.
    double at(std::chrono::milliseconds time);

private:
    // One of the waves that the path is the sum of: each four times as long as the one before, and twice as high.
    struct Wave {
        std::int64_t step = -2;  // in which we are
        double from = 0, to = 0;
    };
    static constexpr int waveCount = 15;  // from a second to eight years

    double height(int wave, std::int64_t step) const;

    std::uint64_t mSeed;
    double mRestlessness;
    std::array<Wave, waveCount> mWaves;
};

}  // namespace broker
