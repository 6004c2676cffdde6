/*
 * Answers two kinds of chart request: the list of instruments, and the candles of one instrument
 * as lines of text. For history, the helpers above the methods turn the request's fields into a
 * period and two optional times, PriceHistory delivers the candles, and lineOf() writes each as
 * one line. A request with an unknown instrument or period gets a reject message instead. Without
 * an end time, the answer also tells about the latest minute.
 */
#include "broker/quil/Charts.h"

#include <algorithm>
#include <array>
#include <optional>

#include "base/CivilTime.h"
#include "base/Convertor.h"
#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace broker::quil {

namespace {

using net::quil::FieldGroup;
using net::quil::FieldGroupList;
using net::quil::FixDefs;
using net::quil::Message;
using net::quil::MessageUtils;

// The first number holds when a request names neither a count nor a start, the second caps
// whatever is asked.
constexpr std::size_t usualCandles = 300, mostCandles = 5000;

// Besides the periods that every server has, which the numbers 0 to 8 name.
constexpr std::array furtherPeriods{"H2", "H3", "H4", "H6", "H8"};
// The position in this array is the number that clients send, so the order must stay: 0 is a tick,
// 5 is one hour, 8 is one month.
constexpr std::array numberedPeriods{
    Period{Period::Unit::tick, 1},    Period{Period::Unit::minute, 1},  Period{Period::Unit::minute, 5},
    Period{Period::Unit::minute, 15}, Period{Period::Unit::minute, 30}, Period{Period::Unit::hour, 1},
    Period{Period::Unit::day, 1},     Period{Period::Unit::week, 1},    Period{Period::Unit::month, 1},
};

// A period comes as text such as "m5" or "H4", or, when the text is empty, as a number into
// numberedPeriods. No result means that the period is unknown.
std::optional<Period> periodOf(const FieldGroup& request) {
    const auto text = request.text(FixDefs::FLDTAG_SETTLTYPE);
    if (text.empty()) {
        // A negative number becomes 0 before the cast, which would otherwise make it huge. It then
        // means ticks, while 9 or more gives no period.
        const auto code =
            static_cast<std::size_t>(std::max(0, request.getIntValue(FixDefs::FLDTAG_BRIXATIMINGINTERVAL)));
        return code < numberedPeriods.size() ? std::optional(numberedPeriods[code]) : std::nullopt;
    }
    // The count is at least 1 here and is cut to one day below, so "H48" becomes 24 hours. Ticks,
    // days, weeks and months ignore it: "D3" is one day.
    const int count = std::max(1, base::leadingInt(text.substr(1)));
    switch (text.front()) {
        case 't':
        case 'T':
            return Period{Period::Unit::tick, 1};
        // Unlike the other letters, minutes are known by the small letter only, so "M1" falls
        // through to the unknown periods.
        case 'm':
            return Period{Period::Unit::minute, std::min(count, 1440)};
        case 'H':
        case 'h':
            return Period{Period::Unit::hour, std::min(count, 24)};
        case 'D':
        case 'd':
            return Period{Period::Unit::day, 1};
        case 'W':
        case 'w':
            return Period{Period::Unit::week, 1};
        default:
            return std::nullopt;
    }
}

// "20260105" and "12:00:00"
std::optional<base::Instant> timeOf(std::string_view date, std::string_view time) {
    // The date must have its eight digits, but the time may be missing or short.
    if (date.size() < 8) return std::nullopt;
    auto part = [](std::string_view text, std::size_t from, std::size_t length) {
        // Parts beyond the end of the text count as 0, so a date alone means midnight. The check
        // also keeps substr() from throwing.
        return from < text.size() ? base::leadingInt(text.substr(from, length)) : 0;
    };
    const auto civil = base::CivilTime::ofValid({part(date, 0, 4), part(date, 4, 2), part(date, 6, 2),
                                                 part(time, 0, 2), part(time, 3, 2), part(time, 6, 2), 0});
    if (!civil) return std::nullopt;
    return base::Instant(std::chrono::milliseconds(civil->milliseconds()));
}

// "20260105 12:00:00", or "20260105 12:00:00.250" for a tick
std::string timeText(base::Instant time) {
    const auto text = base::Convertor::toDateTimeString(utcOf(time), "YYYYMMDD JJ:NN:SS");
    const int millisecond = utcOf(time).fields().millisecond;
    // Adding 1000 and cutting the first digit keeps the leading zeros: 5 becomes 1005 and then
    // "005".
    return millisecond == 0 ? text : text + "." + base::toText(1000 + millisecond).substr(1);
}

// The fields are the time, four rates, the same four with the spread added, and the volume. With
// an open of 1.1000 and a spread of 0.0002, the fifth rate is 1.1002. The order open, close, high,
// low is part of the format.
std::string lineOf(const Candle& candle, int digits) {
    std::string line = timeText(candle.time);
    for (const double above : {0.0, candle.spread})
        for (const double rate : {candle.open, candle.close, candle.high, candle.low})
            line += ";" + base::toFixed(rate + above, digits);
    return line + ";" + base::toText(candle.volume) + "\n";
}

net::quil::MessageRef refusalOf(const FieldGroup& request, std::string_view text) {
    auto answer = std::make_shared<Message>(FixDefs::MSGTYPE_MARKETDATAREQUESTREJECT);
    for (const auto tag : {FixDefs::FLDTAG_MDREQID, FixDefs::FLDTAG_TESTREQID})
        answer->setStringValue(tag, std::string(request.text(FixDefs::FLDTAG_MDREQID)));
    answer->setStringValue(FixDefs::FLDTAG_TEXT, std::string(text));
    return answer;
}

}  // namespace

net::quil::MessageRef Charts::instruments(const FieldGroup& request) const {
    auto answer = std::make_shared<Message>(FixDefs::MSGTYPE_TRADINGSESSIONSTATUS);
    answer->setStringValue(FixDefs::FLDTAG_TRADSESREQID, std::string(request.text(FixDefs::FLDTAG_TRADSESREQID)));
    auto symbols = std::make_shared<FieldGroupList>();
    // The qualified name is needed, as inside this method plain instruments() would find the
    // method itself.
    for (auto& instrument : broker::instruments()) {
        auto group = std::make_shared<FieldGroup>();
        group->setStringValue(FixDefs::FLDTAG_SYMBOL, std::string(instrument.symbol));
        group->setIntValue(FixDefs::FLDTAG_BRIXASYMPRECISION, instrument.digits);
        group->setIntValue(FixDefs::FLDTAG_BRIXASYMID, instrument.offerId);
        symbols->put(std::move(group));
    }
    answer->setListValue(FixDefs::FLDTAG_NORELATEDSYM, std::move(symbols));
    auto params = std::make_shared<FieldGroupList>();
    MessageUtils::putStringParam(*params, "SupportTickVolume", "true");
    for (const std::string period : furtherPeriods)
        MessageUtils::putStringParam(*params, "QUERYDEPTH_" + period, "300");
    answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    return answer;
}

net::quil::MessageRef Charts::history(const FieldGroup& request) const {
    const auto symbols = request.getListValue(FixDefs::FLDTAG_NORELATEDSYM);
    const auto symbol =
        symbols && symbols->size() > 0 ? symbols->groups().front()->text(FixDefs::FLDTAG_SYMBOL) : "";
    // Just the first symbol of the list counts; further ones are ignored.
    const auto instrument = findInstrument(symbol);
    const auto period = periodOf(request);
    if (!instrument) return refusalOf(request, "There is no such instrument.");
    if (!period) return refusalOf(request, "There is no such period.");

    // Both ends are optional. A date that can't be read is treated like one that wasn't sent, not
    // refused.
    const auto from =
        timeOf(request.text(FixDefs::FLDTAG_BRIXASTARTDATE), request.text(FixDefs::FLDTAG_BRIXASTARTTIME));
    auto to = timeOf(request.text(FixDefs::FLDTAG_BRIXAENDDATE), request.text(FixDefs::FLDTAG_BRIXAENDTIME));
    if (to) *to += std::chrono::milliseconds(999);  // the ticks of that second are included
    const auto asked = static_cast<std::size_t>(std::max(0, request.getIntValue(FixDefs::FLDTAG_BRIXANOSNAPSHOT)));
    // A count that is asked for goes first, then the start decides: 0 with a start gives 5000, 0
    // without one gives 300, and 9000 is cut to 5000.
    const auto most = std::min(asked > 0 ? asked : from ? mostCandles : usualCandles, mostCandles);
    std::string text;
    for (auto& candle : mHistory.candles(instrument->offerId, *period, from, to, most))
        text += lineOf(candle, instrument->digits);

    auto answer = std::make_shared<Message>(FixDefs::MSGTYPE_BRIXARESPONSE);
    answer->setStringValue(FixDefs::FLDTAG_TESTREQID, std::string(request.text(FixDefs::FLDTAG_TESTREQID)));
    auto params = std::make_shared<FieldGroupList>();
    MessageUtils::putStringParam(*params, "DAS", std::move(text));
    // An open end means that the chart runs up to now, so the time and volume of the latest minute
    // go along, whatever period was asked for.
    if (!to) {
        const auto minute = mHistory.candles(instrument->offerId, {Period::Unit::minute, 1}, {}, {}, 1);
        MessageUtils::putStringParam(*params, FixDefs::FLDTAG_LAST_MINUTE, timeText(minute.back().time));
        MessageUtils::putStringParam(*params, FixDefs::FLDTAG_LAST_MINUTE_VOLUME,
                                     base::toText(minute.back().volume));
    }
    answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    return answer;
}

}  // namespace broker::quil
