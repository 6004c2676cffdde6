/*
 * Renders the market's current quotes as one XML document per request. answer() walks the quotes,
 * looks up the instrument of each for its symbol and digits, and replies before it returns.
 * Nothing is kept between requests.
 */
#include "broker/RatesFeed.h"

#include "base/CivilTime.h"
#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "broker/TradingDay.h"

namespace broker {

namespace {

// In New York, as on the public charts.
std::string timeOfDay(base::Instant time) {
    using base::TimeZoneManager;
    // The conversion starts from UTC, so the instant has to go through utcOf() first.
    const auto fields = TimeZoneManager().convertUTCToTimeZone(utcOf(time), TimeZoneManager::ZONE_EST).fields();
    auto two = [](int value) { return (value < 10 ? "0" : "") + base::toText(value); };
    return two(fields.hour) + ":" + two(fields.minute) + ":" + two(fields.second);
}

}  // namespace

void RatesFeed::answer(const base::HttpRequest&, Reply reply) {
    std::string body = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<Rates>\n";
    for (auto& quote : mMarket.quotes()) {
        // Relies on the market quoting known instruments only, since the pointer is dereferenced
        // unchecked.
        auto& instrument = *findInstrument(quote.offerId);
        auto element = [&](const char* name, std::string_view text) {
            // The text goes in unescaped, so it must not contain markup characters.
            body.append("<").append(name).append(">").append(text).append("</").append(name).append(">");
        };
        body += " <Rate>";
        element("Symbol", instrument.symbol);
        element("Bid", base::toFixed(quote.bid, instrument.digits));
        element("Ask", base::toFixed(quote.ask, instrument.digits));
        element("High", base::toFixed(quote.high, instrument.digits));
        element("Low", base::toFixed(quote.low, instrument.digits));
        element("Last", timeOfDay(quote.time));
        body += "</Rate>\n";
    }
    body += "</Rates>\n";
    // Rates change all the time, so no cache may keep a copy.
    reply({200, {{"Content-Type", "text/xml; charset=utf-8"}, {"Cache-Control", "no-store"}}, std::move(body)});
}

}  // namespace broker
