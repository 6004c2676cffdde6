/*
 * Turns a pattern into a list of tokens once and then writes times from that list.
 * `setFormatString` cuts the pattern into tokens, each with the plain text before it, and keeps
 * what follows the last one as the suffix. `format` converts the time if there is a converter and
 * joins the pieces in order.
 */
#include "chart/labels/ChartDateFormatter.h"

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "chart/host/ChartsBundle.h"

namespace chart {
namespace {

constexpr std::string_view patternLetters = "YMDAEHJKLNS";

// Pads but never cuts: 7 with length 2 gives "07", 2024 with length 3 stays "2024".
std::string zeroPadded(int value, std::size_t length) {
    auto text = base::toText(value);
    if (text.size() < length) text.insert(0, length - text.size(), '0');
    return text;
}

// One name of a text that lists them with commas.
std::string listedName(std::string_view key, int index) {
    const auto list = ChartsBundle::text(key);
    const auto names = base::StringUtils::split(list, ',');
    // A list that is too short gives an empty name instead of a read past its end.
    return index < std::ssize(names) ? std::string(names[static_cast<std::size_t>(index)]) : "";
}

std::string renderToken(char letter, std::size_t length, const base::CivilTime::Fields& time, int weekday) {
    switch (letter) {
        case 'Y':
            return length <= 2 ? zeroPadded(time.year % 100, 2) : zeroPadded(time.year, length);
        case 'M':
            if (length <= 2) return zeroPadded(time.month, length);
            return listedName(length == 3 ? "MonthNamesShort" : "MonthNamesLong", time.month - 1);
        case 'E':
            if (length <= 2) return zeroPadded(weekday, length);
            return listedName(length == 3 ? "DayNamesShort" : "DayNamesLong", weekday);
        case 'A':
            return listedName("TimeOfDayNames", time.hour / 12);
        case 'D':
            return zeroPadded(time.day, length);
        case 'H':
            return zeroPadded(time.hour == 0 ? 24 : time.hour, length);
        case 'J':
            return zeroPadded(time.hour, length);
        case 'K':
            return zeroPadded(time.hour % 12, length);
        case 'L':
            // Maps 0 to 12, 12 to 12 and 13 to 1.
            return zeroPadded((time.hour + 11) % 12 + 1, length);
        case 'N':
            return zeroPadded(time.minute, length);
        default:
            return zeroPadded(time.second, length);
    }
}

}  // namespace

// A token reaches from the first to the last occurrence of its letter.
void ChartDateFormatter::setFormatString(std::string_view pattern) {
    mPattern = pattern;
    mTokens.clear();
    std::size_t done = 0;
    for (std::size_t begin; (begin = mPattern.find_first_of(patternLetters, done)) != std::string::npos;) {
        // The search covers the whole pattern, so other characters between two equal letters are
        // swallowed: "M-M" is one token of length 3. The end lies at least one past `begin`, which
        // keeps the loop moving.
        const std::size_t end = mPattern.rfind(mPattern[begin]) + 1;
        mTokens.push_back({mPattern.substr(done, begin - done), mPattern[begin], end - begin});
        done = end;
    }
    mSuffix = mTokens.empty() ? "" : mPattern.substr(done);
}

std::string ChartDateFormatter::format(base::CivilTime time) const {
    // Must come before the fields and the weekday are read, so that both belong to the converted
    // day.
    if (mDateConverter) time = mDateConverter->convertFromServer(time);
    const auto fields = time.fields();
    std::string text;
    for (const auto& token : mTokens)
        text.append(token.prefix).append(renderToken(token.letter, token.length, fields, time.weekday()));
    return text + mSuffix;
}

}  // namespace chart
