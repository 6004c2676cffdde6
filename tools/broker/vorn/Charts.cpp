/*
 * Looks up what a chart asks for and fetches its candles. The symbol must name a known instrument
 * and the id a listed period; otherwise an error comes back before the price history is asked. The
 * result refers to the instrument instead of copying it, so the instrument must outlive the
 * result.
 */
#include "broker/vorn/Charts.h"

#include <algorithm>
#include <chrono>

#include "broker/ServerTerms.h"

namespace broker::vorn {

std::span<const ChartPeriod> chartPeriods() {
    using enum Period::Unit;
    static constexpr ChartPeriod periods[] = {
        {"t1", {tick, 1}}, {"m1", {minute, 1}}, {"m5", {minute, 5}}, {"m15", {minute, 15}}, {"m30", {minute, 30}},
        {"H1", {hour, 1}}, {"H2", {hour, 2}},   {"H3", {hour, 3}},   {"H4", {hour, 4}},     {"H6", {hour, 6}},
        {"H8", {hour, 8}}, {"D1", {day, 1}},    {"W1", {week, 1}},   {"M1", {month, 1}},
    };
    return periods;
}

base::Result<ChartHistory> chartHistory(const PriceHistory& history, std::string_view symbol,
                                        std::string_view periodId, std::optional<base::CivilTime> from,
                                        std::optional<base::CivilTime> to) {
    constexpr std::size_t usualCandles = 300, mostCandles = 5000;
    const auto* instrument = findInstrument(symbol);
    const auto periods = chartPeriods();
    const auto found = std::ranges::find(periods, periodId, &ChartPeriod::id);
    if (!instrument) return base::Error{error::unknown, "There is no such instrument."};
    if (found == periods.end()) return base::Error{error::unknown, "There is no such period."};

    const auto instant = [](std::optional<base::CivilTime> time) {
        return time ? std::optional(base::Instant(std::chrono::milliseconds(time->milliseconds()))) : std::nullopt;
    };
    // The limit handed to the history is 5000 candles when a start is given and 300 when it is
    // missing, even if there is an end.
    return ChartHistory{*instrument, found->period,
                        history.candles(instrument->offerId, found->period, instant(from), instant(to),
                                        from ? mostCandles : usualCandles)};
}

}  // namespace broker::vorn
