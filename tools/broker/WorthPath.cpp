/*
 * Computes a smooth curve as the sum of waves, each easing from one pseudo-random height to the
 * next. Heights depend only on seed, wave and step; the ends of the current step are kept, so a
 * small move in time seldom needs new ones.
 */
#include "broker/WorthPath.h"

namespace broker {

namespace {

constexpr double heightOfASecond = 0.000022;

}  // namespace

double WorthPath::at(std::chrono::milliseconds time) {
    double sum = 0;
    std::int64_t length = 1000;
    double scale = mRestlessness * heightOfASecond;
    for (int i = 0; i < waveCount; ++i, length *= 4, scale *= 2) {
        auto& wave = mWaves[i];
        const std::int64_t step = time.count() / length;
        if (step != wave.step) {
            wave.from = step == wave.step + 1 ? wave.to : height(i, step);
            wave.to = height(i, step + 1);
            wave.step = step;
        }
        // The easing is flat at both ends, so steps join without a kink: a quarter of the way
        // gives 0.15625 of the rise, half gives 0.5.
        const double way = static_cast<double>(time.count() - step * length) / static_cast<double>(length);
        sum += scale * (wave.from + (wave.to - wave.from) * way * way * (3 - 2 * way));
    }
    return sum;
}

// Between -1 and 1, by chance but always the same.
double WorthPath::height(int wave, std::int64_t step) const {
    std::uint64_t mixed = mSeed + static_cast<std::uint64_t>(step) * 0x9E3779B97F4A7C15u +
                          static_cast<std::uint64_t>(wave) * 0xD1B54A32D192ED03u;
    mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9u;
    mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBu;
    mixed ^= mixed >> 31;
    return static_cast<double>(mixed >> 11) * 0x1p-52 - 1;
}

}  // namespace broker
