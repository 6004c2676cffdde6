/*
 * Turns the server's answer about charts into a list of instruments, a list of periods and a flag
 * for tick volumes. The constructor does all the work: it copies the instruments, puts in the
 * built-in periods, then hands each named parameter to readParameter, which sets the flag or adds
 * a period through addPeriod. The built-in periods go in first because their ids are taken from
 * their places, and sorting comes last because it can move them.
 */
#include "net/quil/trading/InitChartsResponse.h"

#include <algorithm>
#include <optional>
#include <tuple>

#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"

namespace net::quil {

namespace {

constexpr int PERIOD_TICK = 1;
constexpr int PERIOD_MINUTE = 2;
constexpr int PERIOD_HOUR = 3;
constexpr int PERIOD_DAY = 4;
constexpr int PERIOD_WEEK = 5;
constexpr int PERIOD_MONTH = 6;

struct PeriodLength {
    int unit, duration;
};

// What every server has. A period's place is its id, and its code in requests.
constexpr PeriodLength builtInPeriods[] = {{PERIOD_TICK, 1},    {PERIOD_MINUTE, 1},  {PERIOD_MINUTE, 5},
                                           {PERIOD_MINUTE, 15}, {PERIOD_MINUTE, 30}, {PERIOD_HOUR, 1},
                                           {PERIOD_DAY, 1},     {PERIOD_WEEK, 1},    {PERIOD_MONTH, 1}};

constexpr std::string_view periodPrefix = "QUERYDEPTH_";

std::int32_t wholeNumber(std::string_view text) { return base::toInt32(base::toNumber(text)); }

int unitOfLetter(char letter) {
    switch (letter) {
        case 'm':
            return PERIOD_MINUTE;  // "M" is none
        case 'h':
        case 'H':
            return PERIOD_HOUR;
        case 'd':
        case 'D':
            return PERIOD_DAY;
        case 'w':
        case 'W':
            return PERIOD_WEEK;
    }
    return 0;
}

// From "m5", "H4", or the number of a built-in period. Ticks have no length and are always there.
std::optional<ChartPeriodData> parsePeriod(std::string_view text) {
    if (text.empty()) return std::nullopt;
    // "H4" becomes the id "_H4" with the unit hour and the length 4. The underscore keeps such ids
    // apart from those of the built-in periods, which are plain numbers.
    if (const int unit = unitOfLetter(text.front())) {
        return ChartPeriodData{"_" + std::string(text), unit, wholeNumber(text.substr(1))};
    }
    if (text.front() < '0' || text.front() > '9') return std::nullopt;
    const auto number = wholeNumber(text);
    // The range is checked before the table is indexed, as the number comes from the server. "5"
    // finds one hour; "12" is past the end and becomes a unit of its own with length 1.
    const bool isBuiltIn = number >= 0 && number < static_cast<int>(std::size(builtInPeriods));
    const auto length = isBuiltIn ? builtInPeriods[number] : PeriodLength{number, 1};
    return ChartPeriodData{std::string(text), length.unit, length.duration};
}

}  // namespace

InitChartsResponse::InitChartsResponse(const FieldGroup& message)
    : InputObject(InputObjectType::InitChartsResponse, std::string(message.text(FixDefs::FLDTAG_TRADSESREQID))) {
    if (const auto symbols = message.getListValue(FixDefs::FLDTAG_NORELATEDSYM)) {
        for (const auto& group : symbols->groups()) {
            instruments->instruments.push_back({std::string(group->text(FixDefs::FLDTAG_SYMBOL)),
                                                group->getIntValue(FixDefs::FLDTAG_BRIXASYMPRECISION),
                                                group->getIntValue(FixDefs::FLDTAG_BRIXASYMID)});
        }
    }
    for (const auto& [unit, duration] : builtInPeriods) {
        // The size is read before the element is added, so ids count from "0" and one hour gets
        // "5".
        periods->periods.push_back({base::toText(periods->periods.size()), unit, duration});
    }
    if (const auto parameters = message.getListValue(FixDefs::FLDTAG_BRIXANOPARAM)) {
        for (const auto& group : parameters->groups()) {
            readParameter(group->text(FixDefs::FLDTAG_BRIXAPARAMNAME),
                          group->text(FixDefs::FLDTAG_BRIXAPARAMVALUE));
        }
        // Sorted by unit, then length: "_H4" lands between one hour and one day. The day moves to
        // place 7 but keeps its id "6", so after this an id must not be used as an index.
        std::ranges::stable_sort(periods->periods, {},
                                 [](auto& period) { return std::tuple(period.interval, period.duration); });
    }
}

void InitChartsResponse::readParameter(std::string_view name, std::string_view value) {
    if (name == "SupportTickVolume") {
        // Only the first letter counts, and the check for an empty value must come before front().
        tickVolumeSupported =
            !value.empty() && std::string_view("tTyY").find(value.front()) != std::string_view::npos;
    } else if (name.starts_with(periodPrefix)) {
        if (auto period = parsePeriod(name.substr(periodPrefix.size()))) addPeriod(std::move(*period));
    }
}

void InitChartsResponse::addPeriod(ChartPeriodData period) {
    // Compares unit and length but not the id, so "H1" is dropped in favour of the built-in "5".
    const bool isKnown = std::ranges::any_of(periods->periods, [&](auto& known) {
        return known.interval == period.interval && known.duration == period.duration;
    });
    if (!isKnown) periods->periods.push_back(std::move(period));
}

}  // namespace net::quil
