/*
 * Makes up market depth from a single quote, stepping outward from bid and ask; banks and sizes
 * follow from the quote's id, so the same quote gives the same depth.
 */
#include "broker/Depth.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace broker {

namespace {

constexpr std::array<std::string_view, 4> banks{"NORTH", "HARBOR", "ALPINE", "DELTA"};

}  // namespace

std::vector<DepthLevel> depthOf(const Quote& quote, int levels) {
    auto& instrument = *findInstrument(quote.offerId);
    const double point = std::pow(10, -instrument.digits);
    // A third of the spread in whole points, but at least one: with five digits, a spread of
    // 0.00015 gives 0.00005.
    const double step = std::max(point, std::round((quote.ask - quote.bid) / 3 / point) * point);
    std::vector<DepthLevel> all;
    for (const bool buy : {false, true}) {
        for (int i = 0; i < levels; ++i) {
            const double rate = buy ? quote.ask + i * step : quote.bid - i * step;
            const auto chance = quote.id * 7 + static_cast<std::uint64_t>(i * 3 + (buy ? 1 : 0));
            const int lots = (1 + i) * (1 + static_cast<int>(chance % 5));
            all.push_back({buy, std::round(rate / point) * point, lots * 500 * instrument.unit,
                           banks[chance % banks.size()]});
        }
    }
    return all;
}

}  // namespace broker
