/*
 * Turns numbers and dates into text and back. Most number formats share one path: round, write
 * with fixed decimals, then insert the commas. The decimals of money are kept in the current
 * Context, so a Context must exist before money is formatted. The order of a date comes from the
 * pattern of the trader's language; the same pattern drives writing and parsing, so the two agree.
 */
#include "base/Convertor.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/Context.h"
#include "base/DayNames.h"
#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"

namespace base {

namespace {

struct MoneyPrecision {
    int decimals = 2;
};

constexpr double rollEpsilon = 0.000001;
constexpr double exactIntegers = 4503599627370496.0;  // 2^52: from here on no fraction is left to round

// Works leftwards from the decimal point, or from the end without one: "-1234567.5" becomes
// "-1234,567.5", then "-1,234,567.5". `first` skips the sign, so "-123" gets no comma behind the
// minus. A text with an exponent is returned as it is.
std::string groupThousands(std::string text) {
    if (text.find('e') != std::string::npos) return text;
    const std::size_t first = text.starts_with('-') ? 1 : 0;
    for (auto at = std::min(text.find('.'), text.size()); at > first + 3;) {
        at -= 3;
        text.insert(at, 1, ',');
    }
    return text;
}

// Adding 0.5 and rounding down sends halves up, and -0.4 without decimals becomes 0, not "-0".
// Large values are returned unchanged, as is one whose scaling overflows to infinity.
double roundHalfUp(double value, int decimals) {
    const double power = std::pow(10.0, decimals);
    const double scaled = value * power;
    return std::abs(scaled) < exactIntegers ? std::floor(scaled + 0.5) / power : value;
}

std::string formatGrouped(double value, int decimals) {
    if (!std::isfinite(value)) return {};
    return groupThousands(toFixed(roundHalfUp(value, decimals), decimals));
}

// The tolerance absorbs binary error: 1.15 * 100 is 114.99999999999999, which must not count as a
// third decimal.
bool hasMoreDecimals(double value, int decimals) {
    const double scaled = value * std::pow(10.0, decimals);
    return std::abs(scaled - std::round(scaled)) > rollEpsilon;
}

bool isClockDigit(char c) { return c >= '0' && c <= '9'; }

// Pads but never cuts: 12 with length 1 stays "12".
std::string paddedNumber(int number, std::size_t length) {
    auto text = toText(number);
    if (text.size() < length) text.insert(0, length - text.size(), '0');
    return text;
}

// `length` is how often the letter is repeated in the pattern. For a year it only chooses between
// four digits and the last two; for the other fields it is the minimum width. The default case is
// the seconds, as the caller passes only letters it knows.
std::string dateField(const CivilTime::Fields& time, char letter, std::size_t length) {
    switch (letter) {
        case 'Y':
            return length > 2 ? paddedNumber(time.year, 4) : paddedNumber(time.year % 100, 2);
        case 'M':
            return paddedNumber(time.month, length);
        case 'D':
            return paddedNumber(time.day, length);
        case 'J':
            return paddedNumber(time.hour, length);
        case 'N':
            return paddedNumber(time.minute, length);
        default:
            return paddedNumber(time.second, length);
    }
}

// Of the trader's language.
std::string datePattern() {
    return ResourceManager::instance().getString(mainTextBundle, "DatePattern").value_or("M/DD/YYYY");
}

}  // namespace

void Convertor::init(int moneyPrecision) {
    // The slot is created at the first access with 2 decimals, so formatting also works before
    // this call.
    Context::current().get<MoneyPrecision>().decimals = std::clamp(moneyPrecision, 0, 15);
}

int Convertor::moneyPrecision() { return Context::current().get<MoneyPrecision>().decimals; }

std::string Convertor::formatMoney(double value) { return formatGrouped(value, moneyPrecision()); }

// Takes the first precision that shows the value in full, otherwise four decimals. With money at 0
// decimals, 3 gives "3", 2.5 gives "2.50" and 1.125 gives "1.1250". With money at 2, the middle
// choice would add nothing and is passed over.
std::string Convertor::formatRoll(double value) {
    const int money = moneyPrecision();
    if (!hasMoreDecimals(value, money)) return formatGrouped(value, money);
    const bool fitsDefault = money < DefaultRollDigits && !hasMoreDecimals(value, DefaultRollDigits);
    return formatGrouped(value, fitsDefault ? DefaultRollDigits : ExtendedRollDigits);
}

std::string Convertor::toPriceString(double value, int decimals) { return formatGrouped(value, decimals); }

std::string Convertor::formatAmountK(double value, int decimals) { return formatGrouped(value, decimals); }

std::string Convertor::formatNumber(double value, int decimals, bool dropZeros) {
    auto text = formatGrouped(value, decimals);
    // Without the check for a point, "100" would lose its own zeros. "2.50" becomes "2.5", and
    // "100.00" becomes "100.", whose point is trimmed below.
    if (dropZeros && text.find('.') != std::string::npos) text.erase(text.find_last_not_of('0') + 1);
    return trimDecimalPoint(text);
}

std::string Convertor::toThousandsSeparatedNumberString(double value) {
    return std::isfinite(value) ? groupThousands(toText(value)) : std::string();
}

std::string Convertor::toThousandsUnseparatedNumberString(std::string_view text) {
    std::string result(text);
    std::erase(result, ',');
    return result;
}

std::string Convertor::trimDecimalPoint(std::string_view text) {
    if (text.ends_with('.')) text.remove_suffix(1);
    return std::string(text);
}

std::string Convertor::toAmountString(double value, double divisor, int decimals) {
    const double amount = value / divisor;
    // Also catches a divisor of 0, which gives infinity or not-a-number.
    if (!std::isfinite(amount)) return {};
    const double power = std::pow(10.0, decimals);
    return toFixed(std::round(amount * power) / power, decimals);
}

// Takes the first run of digits, points and commas and drops the commas. A minus counts only
// directly before that run: "-5" is negative, "- 5" is not.
double Convertor::parseNumber(std::string_view text) {
    constexpr std::string_view run = "0123456789.,";
    const auto first = text.find_first_of(run);
    if (first == std::string_view::npos) return 0;
    const auto end = std::min(text.find_first_not_of(run, first), text.size());
    const auto digits = toThousandsUnseparatedNumberString(text.substr(first, end - first));
    const double value = lenientNumber(digits);
    return first > 0 && text[first - 1] == '-' ? -value : value;
}

std::string Convertor::toDateTimeString(std::optional<CivilTime> time) {
    return toDateTimeString(time, datePattern() + " JJ:NN");
}

std::string Convertor::toShortDateTimeString(std::optional<CivilTime> time) {
    // The year is shortened in the pattern, so the order and separators of the language stay.
    return toDateTimeString(time, StringUtils::replaceAll(datePattern(), "YYYY", "YY") + " JJ:NN");
}

std::string Convertor::toDateTimeString(std::optional<CivilTime> time, std::string_view pattern) {
    if (!time) return {};
    constexpr std::string_view letters = "YMDJNS", dayName = "EEE";
    const auto fields = time->fields();
    std::string result;
    for (std::size_t at = 0; at < pattern.size();) {
        // Tested before the single letters: E is not among them, so the day name would otherwise
        // be copied as plain text.
        if (pattern.substr(at).starts_with(dayName)) {
            result += DayNames::shortName(time->weekday());
            at += dayName.size();
            continue;
        }
        const char letter = pattern[at];
        if (letters.find(letter) == std::string_view::npos) {
            result.push_back(letter);
            ++at;
            continue;
        }
        // A run of the same letter is one field, so "YYYY" writes the year once, with the length
        // of the run as its width.
        const auto end = std::min(pattern.find_first_not_of(letter, at), pattern.size());
        result += dateField(fields, letter, end - at);
        at = end;
    }
    return result;
}

CivilTime Convertor::parseDateTime(std::string_view text) {
    const auto time = readDateTime(text);
    return time ? *time : TimeZoneManager::instance().deviceTime();
}

std::optional<CivilTime> Convertor::readDateTime(std::string_view text) {
    constexpr std::size_t length = ServerDatePattern.size();
    // Only the first 14 characters must be digits; what follows them is ignored.
    if (text.size() < length || !std::ranges::all_of(text.substr(0, length), isClockDigit)) return std::nullopt;
    const auto field = [text](std::size_t at, std::size_t count) { return leadingInt(text.substr(at, count)); };
    // Month and day come before the year: "01052026133000" is January 5, 2026, 13:30:00.
    return CivilTime::of(field(4, 4), field(0, 2), field(2, 2), field(8, 2), field(10, 2), field(12, 2));
}

std::optional<CivilTime> Convertor::parseShortDate(std::string_view text) {
    std::array<int, 6> parts{};  // year, month and day in the order of the language, hour, minute, second
    std::size_t count = 0;
    // Collects the numbers whatever separates them; `at` moves behind each one, and `count` ends
    // as how many were found.
    for (std::size_t at = 0; (at = text.find_first_of("0123456789", at)) != std::string_view::npos; ++count) {
        const auto end = std::min(text.find_first_not_of("0123456789", at), text.size());
        // A seventh number would not fit into `parts`, and no field has more than four digits.
        if (count == parts.size() || end - at > 4) return std::nullopt;
        parts[count] = leadingInt(text.substr(at, end - at));
        at = end;
    }
    // Three numbers are a date alone, five add hour and minute, six also the second. Four would be
    // an hour without minutes. Parts that were not given stay 0.
    if (count != 3 && count < 5) return std::nullopt;
    const auto pattern = datePattern();
    // A field's index is the number of date letters that come before it in the pattern: in
    // "M/DD/YYYY" M has 0, D has 1 and Y has 2.
    const auto part = [&](char letter) {
        const auto isBefore = [&](char other) { return pattern.find(other) < pattern.find(letter); };
        return parts[static_cast<std::size_t>(std::ranges::count_if(std::string_view("YMD"), isBefore))];
    };
    // Refuses dates that don't exist, such as February 30, instead of carrying them over.
    return CivilTime::ofValid({part('Y'), part('M'), part('D'), parts[3], parts[4], parts[5], 0});
}

// Expects a three-letter first currency. A shorter symbol still gets its slash at the end: "EUR"
// becomes "EUR/".
std::string Convertor::toCurrencyWithSlash(std::string_view symbol) {
    return std::string(symbol.substr(0, 3)) + "/" +
           std::string(symbol.size() > 3 ? symbol.substr(3) : std::string_view());
}

std::string Convertor::toCurrencyWithoutSlash(std::string_view symbol) {
    std::string result(symbol);
    // Removes the fourth character whatever it is, so the symbol must have its separator there.
    if (result.size() > 3) result.erase(3, 1);
    return result;
}

}  // namespace base
