/*
 * Serves price candles as compressed text files, together with a catalog of the instruments. The
 * path of a slice is split into a folder, which selects the instrument, and a year or week, which
 * selects the time and the candle length. The candles then come from PriceHistory, are written as
 * differences by rateText and are packed by sevenZip. A failure at any of the steps before packing
 * ends as an empty optional, which answer() turns into a 404.
 */
#include "broker/PriceArchive.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/XmlNode.h"
#include "broker/history/InventedPast.h"
#include "broker/history/SevenZip.h"

namespace broker {

namespace {

using namespace std::chrono_literals;

// Part of the folder names and also the catalog's "price-stream".
constexpr std::string_view archiveStream = "Practice";

struct SliceTime {
    Period period;
    base::CivilTime begin, end;  // in New York
};

std::string archiveDate(base::Instant time) {
    return base::Convertor::toDateTimeString(utcOf(time), "DD.MM.YYYY JJ:NN:SS");
}

// "EUR/USD" matches the folder "EURUSD_Practice". The result points into the list of instruments
// and is null if none matches.
const Instrument* instrumentOfFolder(std::string_view folder) {
    const auto found = std::ranges::find_if(instruments(), [&](const Instrument& instrument) {
        return base::StringUtils::replaceAll(instrument.symbol, "/", "") + "_" + std::string(archiveStream) ==
               folder;
    });
    return found == instruments().end() ? nullptr : &*found;
}

// Of "2026" or "2026/7".
std::optional<SliceTime> sliceTimeOf(std::string_view name) {
    const auto numbers = base::StringUtils::split(name, '/');
    const int year = base::lenientInt(numbers.front());
    if (year < 1970 || year > 9999 || numbers.size() > 2) return std::nullopt;
    if (numbers.size() == 1)
        return SliceTime{
            {Period::Unit::hour}, base::CivilTime::of(year, 1, 1), base::CivilTime::of(year + 1, 1, 1)};

    // 4 January is in week 1 of every ISO year, so the Monday on or before it begins that week. In
    // 2026 it is a Sunday, six days after Monday 29 December; week 7 begins 42 days after that, on
    // 9 February.
    const auto inFirstWeek = base::CivilTime::of(year, 1, 4);
    // Keeps huge numbers out of the date arithmetic. The limits 0 and 54 are no weeks themselves
    // and fail the next check.
    const int week = std::clamp(base::lenientInt(numbers.back()), 0, 54);
    const auto monday = inFirstWeek + ((week - 1) * 7 - (inFirstWeek.weekday() + 6) % 7) * 24h;
    // An ISO week belongs to the year of its Thursday, so week 53 passes only in years that have
    // one.
    if ((monday + 3 * 24h).fields().year != year) return std::nullopt;
    return SliceTime{{Period::Unit::minute}, monday, monday + 7 * 24h};
}

// Needs at least one candle, since the header takes the first one's time.
std::string rateText(const Instrument& instrument, const std::vector<Candle>& candles) {
    const double scale = std::pow(10, instrument.digits);
    const auto units = [scale](double price) { return std::llround(price * scale); };

    auto time = candles.front().time;
    std::string text = "HDR;" + std::string(instrument.symbol) + ";;;" +
                       base::toFixed(10 / scale, instrument.digits) + ";" + archiveDate(time) + "\n";
    const auto add = [&](long long number, char separator = ';') { text += base::toText(number) + separator; };
    // Time and open are written as differences from the candle before, the other prices from this
    // candle's own open. As `open` starts at 0, the first line has the full price: with 5 digits,
    // opens of 1.08000 and 1.08012 give 108000 and then 12.
    for (long long open = 0; const auto& candle : candles) {
        add((candle.time - std::exchange(time, candle.time)) / 1min);
        add(units(candle.open) - std::exchange(open, units(candle.open)));
        for (const double bid : {candle.high, candle.low, candle.close}) add(units(bid) - open);
        // The ask prices, also relative to the bid's open: a spread of 0.00012 makes the first of
        // them 12.
        for (const double bid : {candle.open, candle.high, candle.low, candle.close})
            add(units(bid + candle.spread) - open);
        add(candle.volume, '\n');
    }
    return text;
}

}  // namespace

void PriceArchive::answer(const base::HttpRequest& request, Reply reply) {
    const auto path = pathOf(request.url).substr(root.size());
    if (path == "catalog.xml") return reply({200, {{"Content-Type", "text/xml; charset=utf-8"}}, catalog()});
    if (auto bytes = slice(path))
        return reply({200, {{"Content-Type", "application/x-7z-compressed"}}, std::move(*bytes)});
    reply({404, {}, "There is no such slice."});
}

std::string PriceArchive::catalog() const {
    const auto catalog = base::XmlNode::element("catalog");
    for (const auto& instrument : instruments()) {
        auto& symbol = *catalog->add("symbol");
        symbol.setAttribute("name", instrument.symbol);
        // Written as the enumerator's number, so reordering the enumeration would change the
        // catalog.
        symbol.setAttribute("instrument-type", base::toText(static_cast<int>(instrument.kind)));
        symbol.setAttribute("precision", base::toText(instrument.digits));
        symbol.setAttribute("point-size", base::toText(instrument.pip));
        symbol.setAttribute("price-stream", archiveStream);
        symbol.setAttribute("default", "true");
        symbol.setAttribute("contract-multiplier", "1");
        symbol.setAttribute("contract-currency", instrument.contract);
        symbol.setAttribute("base-unit-size", base::toText(instrument.unit));
        symbol.setAttribute("start-date", archiveDate(beginOfTradingDay(InventedPast::firstDay)));
        symbol.setAttribute("end-date", archiveDate(mLoop.wallClock()));
    }
    return catalog->toText();
}

std::optional<std::string> PriceArchive::slice(std::string_view path) const {
    constexpr std::string_view extension = ".7z";
    const auto slash = path.find('/');
    if (slash == path.npos || !path.ends_with(extension)) return std::nullopt;
    path.remove_suffix(extension.size());

    const auto* instrument = instrumentOfFolder(path.substr(0, slash));
    const auto time = sliceTimeOf(path.substr(slash + 1));
    if (!instrument || !time) return std::nullopt;

    // PriceHistory includes candles that begin exactly at the upper bound, so a millisecond is
    // taken off to leave the one at midnight to the next slice.
    const auto candles =
        mHistory.candles(instrument->offerId, time->period, fromNewYorkTime(time->begin),
                         fromNewYorkTime(time->end) - 1ms, std::numeric_limits<std::size_t>::max());
    if (candles.empty()) return std::nullopt;
    return sevenZip("rates.csv", rateText(*instrument, candles));
}

}  // namespace broker
