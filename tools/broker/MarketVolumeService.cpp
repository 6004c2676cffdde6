/*
 * Answers requests for market volume with rows of text, one for each candle read from the history.
 * The session is checked first, then the other parameters, and the history is read only for a
 * valid request. A candle's volume is taken as its number of deals, which volumeRow() splits by a
 * fixed rule into sells and buys, opening and closing.
 */
#include "broker/MarketVolumeService.h"

#include "base/CivilTime.h"
#include "base/Convertor.h"
#include "base/NumberText.h"

namespace broker {

namespace {

constexpr std::size_t mostVolumeRows = 5000;
constexpr int unusedVolumeFields = 24;  // between the offer's id and the volumes

// "m5", "H1" or "D1"
std::optional<Period> volumeInterval(std::string_view text) {
    // Must come before substr(1) and text[0], which rely on a first character.
    if (text.empty()) return {};
    const int count = base::lenientInt(text.substr(1));
    if (text[0] == 'm' && count >= 1 && count <= 1440) return Period{Period::Unit::minute, count};
    if (text[0] == 'H' && count >= 1 && count <= 24) return Period{Period::Unit::hour, count};
    // Days come only singly, but "H24" and "m1440" are accepted as well, as counts of hours and
    // minutes.
    if (text == "D1") return Period{Period::Unit::day, 1};
    return {};
}

// Twelve digits from the year to the minute, in UTC.
std::optional<base::Instant> volumeTime(std::string_view text) {
    if (text.size() != 12 || text.find_first_not_of("0123456789") != std::string_view::npos) return {};
    const auto at = [&](std::size_t first, std::size_t count) {
        return base::lenientInt(text.substr(first, count));
    };
    const auto time = base::CivilTime::ofValid({at(0, 4), at(4, 2), at(6, 2), at(8, 2), at(10, 2)});
    if (!time) return {};
    return base::Instant(std::chrono::milliseconds(time->milliseconds()));
}

// The side in whose favour the candle moved has three fifths of its deals.
std::string volumeRow(int offerId, const Candle& candle) {
    const base::CivilTime time(candle.time.time_since_epoch().count());
    const std::int64_t deals = candle.volume;
    // Ten deals of a rising or unchanged candle are 6 buys and 4 sells. The sells are what
    // remains, so rounding loses no deal.
    const std::int64_t buys = deals * (candle.close >= candle.open ? 3 : 2) / 5, sells = deals - buys;
    std::string row = "MKT" + base::Convertor::toDateTimeString(time, "YYYYMMDDJJNN") + ";" +
                      base::toText(offerId) + std::string(unusedVolumeFields, ';');
    // sell to open, buy to open, sell to close, buy to close
    for (const std::int64_t count : {sells - sells / 3, buys - buys / 3, sells / 3, buys / 3})
        row += ";" + base::toText(count * 10'000) + ";" + base::toText(count);
    return row + "\n";
}

}  // namespace

void MarketVolumeService::answer(const base::HttpRequest& request, Reply reply) {
    const auto value = [&](std::string_view key) { return queryValue(request.url, key); };
    if (!mIsLoggedIn(value("sid"))) return reply({403, {}, "The session is not known."});
    const auto* instrument = findInstrument(base::lenientInt(value("offerID")));
    const auto period = volumeInterval(value("interval"));
    const auto from = volumeTime(value("timeFrom")), to = volumeTime(value("timeTo"));
    if (value("RT") != "KVR" || !instrument || !period || !from || !to)
        return reply({400, {}, "This is not a request for market volume."});

    std::string body = "KVR;5\nID;OFFER\n";
    for (auto& candle : mHistory.candles(instrument->offerId, *period, from, to, mostVolumeRows))
        body += volumeRow(instrument->offerId, candle);
    reply({200, {{"Content-Type", "text/plain"}, {"Cache-Control", "no-store"}}, std::move(body)});
}

}  // namespace broker
