/*
 * Turns the text of a price history into bars. The tokenizer walks through lines and their fields:
 * the first field becomes the date, the following ones go by their place into the members that
 * barValues points to.
 */
#include "net/quil/charts/ChartHistoryProcessor.h"

#include "base/NumberText.h"
#include "net/quil/tables/DasTokenizer.h"

namespace net::quil {

namespace {

// By their places in a line, behind the date.
constexpr double ChartHistoryPeriodData::* barValues[] = {
    &ChartHistoryPeriodData::bidOpen, &ChartHistoryPeriodData::bidClose, &ChartHistoryPeriodData::bidHigh,
    &ChartHistoryPeriodData::bidLow,  &ChartHistoryPeriodData::askOpen,  &ChartHistoryPeriodData::askClose,
    &ChartHistoryPeriodData::askHigh, &ChartHistoryPeriodData::askLow,   &ChartHistoryPeriodData::volume,
};

// "20260105-21:00:00.250"; the separators and the fraction may be others or missing.
std::optional<base::CivilTime> parseBarDate(std::string_view text) {
    // A piece that would start behind the end counts as 0, where substr() would throw: "20260105"
    // becomes midnight of that day. The places of the separators, 8, 11, 14 and 17, are never
    // read.
    const auto piece = [text](std::size_t at, std::size_t count) {
        return at < text.size() ? base::leadingInt(text.substr(at, count)) : 0;
    };
    return base::CivilTime::ofValid(
        {piece(0, 4), piece(4, 2), piece(6, 2), piece(9, 2), piece(12, 2), piece(15, 2), piece(18, 3)});
}

}  // namespace

std::shared_ptr<ChartHistoryResponseData> ChartHistoryProcessor::processHistory(std::string_view text) {
    auto history = std::make_shared<ChartHistoryResponseData>();
    DasTokenizer lines(text);
    while (lines.nextLine()) {
        if (!lines.nextField()) continue;
        ChartHistoryPeriodData bar;
        bar.date = parseBarDate(lines.value());
        if (!bar.date) continue;
        for (const auto value : barValues) {
            // A short line still gives a bar; the values it doesn't reach stay as they were.
            if (!lines.nextField()) break;
            bar.*value = base::toNumber(lines.value());
        }
        history->historyPeriods.push_back(bar);
    }
    return history;
}

}  // namespace net::quil
