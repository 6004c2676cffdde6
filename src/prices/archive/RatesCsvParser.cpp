/*
 * Turns the text of a slice into bars by reading number after number and undoing the differences.
 * The header gives the unit and the start, and readBars then carries the time and the bid open
 * from line to line.
 */
#include "prices/archive/RatesCsvParser.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "prices/archive/ParserTools.h"

namespace prices {
namespace {

constexpr double millisecondsOfYear9999 = 253'370'764'800'000;

class RateFields {
public:
    explicit RateFields(std::string_view text) : mAt(text.begin()), mEnd(text.end()) {}

    bool atEnd() const { return mAt == mEnd; }

    // Digits accumulate, a "-" anywhere negates, other characters are skipped. Not-a-number at the end of the line.
    double next() {
        double value = 0;
        bool negative = false;
        bool empty = true;
        // The line break is not consumed, so further reads on the same line give not-a-number
        // until skipLine moves on.
        for (; mAt != mEnd && *mAt != ';'; ++mAt, empty = false) {
            if (*mAt >= '0' && *mAt <= '9')
                value = value * 10 + (*mAt - '0');
            else if (*mAt == '-')
                negative = true;
            else if (*mAt == '\n')
                return empty ? std::numeric_limits<double>::quiet_NaN() : signedValue(value, negative);
        }
        if (mAt != mEnd) ++mAt;
        return signedValue(value, negative);
    }

    void skipLine() {
        mAt = std::find(mAt, mEnd, '\n');
        if (mAt != mEnd) ++mAt;
    }

private:
    static double signedValue(double value, bool negative) { return negative ? 0 - value : value; }

    std::string_view::const_iterator mAt, mEnd;
};

std::vector<PriceRecord> readBars(std::string_view lines, double unit, base::CivilTime start) {
    std::vector<PriceRecord> bars;
    auto time = static_cast<double>(start.milliseconds());
    double previousOpen = 0;

    for (RateFields fields(lines); !fields.atEnd(); fields.skipLine()) {
        const double minutes = fields.next();
        if (std::isnan(minutes)) continue;
        time += minutes * 60'000;

        // With a unit of 0.01 and no open before it, 0;150;3;-2;1;4;6;3;5;12 gives bid 1.50, 1.53,
        // 1.48, 1.51 and ask 1.54, 1.56, 1.53, 1.55. A change of 10 on the next line then opens at
        // 1.60.
        const double open = previousOpen + fields.next() * unit;
        const auto price = [&] { return open + fields.next() * unit; };
        // Braces evaluate their items from left to right, which the calls of price rely on.
        const Ohlc bid{open, price(), price(), price()};
        const Ohlc ask{price(), price(), price(), price()};
        const double volume = fields.next();

        // A line cut before its open still moves the time, but must not spoil the opens after it.
        if (!std::isnan(open)) previousOpen = open;
        if (bid.isFinite() && ask.isFinite() && std::abs(time) < millisecondsOfYear9999)
            bars.push_back(
                {base::CivilTime(static_cast<std::int64_t>(time)), bid, ask, std::isfinite(volume) ? volume : 0});
    }
    return bars;
}

}  // namespace

std::optional<std::vector<PriceRecord>> RatesCsvParser::parse(std::string_view text) {
    const auto headerLine = text.substr(0, text.find('\n'));
    const auto header = base::StringUtils::split(headerLine, ';');
    if (header.size() < 6 || header[0] != "HDR") return std::nullopt;

    const double unit = base::toNumber(header[4]) / 10;
    const auto start = ParserTools::parseDate(header[5]);
    if (!start || !std::isfinite(unit) || unit == 0) return std::nullopt;
    // The rest begins with the line break of the header, which readBars passes over as an empty
    // line.
    return readBars(text.substr(headerLine.size()), unit, *start);
}

}  // namespace prices
