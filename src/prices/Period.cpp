/*
 * Checks, names and aligns chart periods. The table `unitRules` holds the letter, duration and
 * allowed lengths of each unit; construction, parsing and `duration` all rely on it. To find a
 * period start, `getPeriodStart` shifts the time so that the trading day begins at midnight,
 * `startOnTradingClock` rounds down there, and the result is shifted back. Offsets and converter
 * live in the current `base::Context`, so set them before the calls that should use them.
 */
#include "prices/Period.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <stdexcept>
#include <utility>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "prices/ChartKernelBundle.h"

namespace prices {
namespace {

using base::CivilTime;

struct UnitRule {
    PeriodUnit unit;
    char letter;
    std::int64_t milliseconds;
    bool (*allows)(int length);
    const char* refusal;
};

// Rows must keep the order of the PeriodUnit values, because `ruleOf` indexes by `intValue(unit) -
// 1`. The month rule tests n >= 1 first, as 12 % 0 is undefined.
constexpr std::array unitRules{
    UnitRule{PeriodUnit::TICK, 't', 1000, [](int n) { return n == 1; }, "length must equal 1"},
    UnitRule{PeriodUnit::MINUTE, 'm', 60'000, [](int n) { return n >= 1; }, "length must be more than 1"},
    UnitRule{PeriodUnit::HOUR, 'H', 3'600'000, [](int n) { return n >= 1 && n <= 23; },
             "length must be between 1 and 23"},
    UnitRule{PeriodUnit::DAY, 'D', 86'400'000, [](int n) { return n >= 1 && n <= 28; },
             "length must be between 1 and 28"},
    UnitRule{PeriodUnit::WEEK, 'W', 604'800'000, [](int n) { return n == 1; }, "length must equal 1"},
    UnitRule{PeriodUnit::MONTH, 'M', 0, [](int n) { return n >= 1 && 12 % n == 0; },
             "length must equal 1, 2, 3, 4, 6 or 12"},
    UnitRule{PeriodUnit::YEAR, 'Y', 0, [](int) { return true; }, ""},
};

const UnitRule& ruleOf(PeriodUnit unit) { return unitRules.at(intValue(unit) - 1); }

class PassThroughConverter final : public base::IDateConverter {
public:
    CivilTime convertFromServer(CivilTime time) const override { return time; }
    CivilTime convertToServer(CivilTime time) const override { return time; }
    CivilTime convertUTCToServer(CivilTime time) const override { return time; }
    CivilTime convertServerToUTC(CivilTime time) const override { return time; }
};

struct PeriodSettings {
    int dayBeginOffset = -7;
    int weekBeginOffset = -1;
    std::shared_ptr<const base::IDateConverter> converter;
};

PeriodSettings& periodSettings() { return base::Context::current().get<PeriodSettings>(); }

// The period start on the trading clock, on which every trading day begins at midnight.
CivilTime startOnTradingClock(const Period& period, CivilTime time, int weekBeginOffset) {
    // Rounds down to a whole number of periods after the anchor: for H5 at 13:20 the remainder is
    // 3:20, which gives 10:00. Use it only for units with a fixed duration; for months and years
    // the divisor would be 0.
    const auto stepsFrom = [&](CivilTime anchor) {
        return time - (time - anchor) % std::chrono::milliseconds(period.duration());
    };
    switch (period.getUnit()) {
        case PeriodUnit::TICK:
            return time;
        case PeriodUnit::MINUTE:
        case PeriodUnit::HOUR:
            // Counting restarts at each midnight, so the last H5 period of a day begins at 20:00
            // and lasts 4 hours.
            return stepsFrom(time.startOfDay());
        case PeriodUnit::DAY:
            // Counts from the first of the month. With D5, day 17 is 16 days after it, 16 % 5 = 1,
            // and the period starts on day 16.
            return stepsFrom(time.startOfDay() - std::chrono::days(time.fields().day - 1));
        case PeriodUnit::WEEK:
            // Taking off the offset makes the first day of the week weekday 0. With -1, a
            // Wednesday counts as Thursday, 4, and 4 days back is Saturday.
            return time.startOfDay() - std::chrono::days((time - std::chrono::days(weekBeginOffset)).weekday());
        case PeriodUnit::MONTH: {
            const auto date = time.fields();
            // For M3 in August, 8 - 7 % 3 = 7, so the period starts in July.
            return CivilTime::of(date.year, date.month - (date.month - 1) % period.getLength(), 1);
        }
        case PeriodUnit::YEAR:
            break;
    }
    return CivilTime::of(time.fields().year, 1, 1);
}

}  // namespace

Period::Period(int length, PeriodUnit unit) : mUnit(unit), mLength(length) {
    if (!ruleOf(unit).allows(length)) throw std::invalid_argument(ruleOf(unit).refusal);
}

base::Result<Period> Period::create(int length, PeriodUnit unit) {
    if (!ruleOf(unit).allows(length)) return base::Error{0, ruleOf(unit).refusal};
    return Period(length, unit);
}

std::optional<Period> Period::fromBarSize(std::string_view code) {
    if (code.size() < 2) return std::nullopt;
    const auto rule = std::ranges::find(unitRules, code.front(), &UnitRule::letter);
    // If only digits follow, the search gives npos, and npos - 1 is still long enough to take the
    // rest: "m15" gives "15".
    const auto digits = code.substr(1, code.find_first_not_of("0123456789", 1) - 1);
    const int length = base::lenientInt(digits);
    // The end check must come before `rule` is dereferenced. The year rule accepts any number, so
    // `length < 1` is what refuses "Y0".
    if (rule == unitRules.end() || length < 1 || !rule->allows(length)) return std::nullopt;
    return Period(length, rule->unit);
}

std::int64_t Period::duration() const { return ruleOf(mUnit).milliseconds * mLength; }

std::string Period::barSize() const { return ruleOf(mUnit).letter + base::toText(mLength); }

std::string Period::toString() const {
    if (mUnit == PeriodUnit::TICK) return prices::toString(mUnit);

    const auto& texts = base::ResourceManager::instance();
    const auto length = base::toText(mLength);
    const auto id = "ChartsPeriod_" + std::string(getShortName(mUnit)) + "_" + length;
    // A text for this exact unit and length wins over the name composed below; an empty text
    // counts as missing.
    if (const auto name = texts.getString(ChartKernelBundle::bundle, id); name && !name->empty()) return *name;

    const bool english = !texts.localeChain().empty() && texts.localeChain().front() == "en_US";
    return length + " " + prices::toString(mUnit) + (english && mLength > 1 ? "s" : "");
}

CivilTime Period::getPeriodStartServer(CivilTime time) const {
    const auto& settings = periodSettings();
    return getPeriodStart(time, settings.dayBeginOffset, settings.weekBeginOffset);
}

CivilTime Period::getPeriodStart(CivilTime time, int dayBeginOffset, int weekBeginOffset) const {
    const std::chrono::hours offset(dayBeginOffset);
    // With -7, Monday 18:00 becomes Tuesday 01:00, D1 rounds it to Tuesday 00:00, and adding the
    // offset gives Monday 17:00.
    return startOnTradingClock(*this, time - offset, weekBeginOffset) + offset;
}

int Period::TradingDayBeginOffset() { return periodSettings().dayBeginOffset; }

int Period::TradingWeekBeginOffset() { return periodSettings().weekBeginOffset; }

void Period::setTradingTimeOffsets(int dayBeginOffset, int weekBeginOffset) {
    periodSettings().dayBeginOffset = dayBeginOffset;
    periodSettings().weekBeginOffset = weekBeginOffset;
}

const base::IDateConverter& Period::dateConverter() {
    static const PassThroughConverter passThrough;
    const auto& converter = periodSettings().converter;
    // Do not keep the reference: `setDateConverter` drops the settings' hold on the converter,
    // which may destroy it.
    return converter ? *converter : passThrough;
}

void Period::setDateConverter(std::shared_ptr<const base::IDateConverter> converter) {
    periodSettings().converter = std::move(converter);
}

}  // namespace prices
