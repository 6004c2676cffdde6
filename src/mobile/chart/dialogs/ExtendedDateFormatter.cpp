/*
 * Reads a date by walking the format string and the text side by side, one run of equal pattern
 * letters at a time. A run of a known letter takes a number from the text and checks its range;
 * any other symbol must match the text. The first mismatch ends the parse with no result.
 */
#include "mobile/chart/dialogs/ExtendedDateFormatter.h"

#include <algorithm>

#include "base/NumberText.h"

namespace mobile {

namespace {

using DateFields = base::CivilTime::Fields;

struct DateLetter {
    char letter;
    int DateFields::* field;
    int lowest, highest;
};

constexpr DateLetter dateLetters[] = {
    {'Y', &DateFields::year, 0, 9999}, {'M', &DateFields::month, 1, 12},  {'D', &DateFields::day, 1, 31},
    {'J', &DateFields::hour, 0, 23},   {'N', &DateFields::minute, 0, 59}, {'S', &DateFields::second, 0, 59},
};

bool isDigitAt(std::string_view text, std::size_t at) {
    return at < text.size() && text[at] >= '0' && text[at] <= '9';
}

// Leading blanks are accepted, so " 7" can fill a two-letter day, but a blank field fails: the
// search then gives npos, which isDigitAt rejects. A number out of range is stored all the same,
// which is harmless as the caller drops the fields.
bool readDateNumber(std::string_view digits, const DateLetter& letter, DateFields& fields) {
    if (!isDigitAt(digits, digits.find_first_not_of(' '))) return false;
    const int number = base::leadingInt(digits);
    fields.*letter.field = number;
    return number >= letter.lowest && number <= letter.highest;
}

}  // namespace

std::optional<base::CivilTime> ExtendedDateFormatter::parseDateString(std::string_view text) const {
    DateFields fields{.year = 0};
    for (std::string_view pattern = formatString(); !pattern.empty();) {
        const char symbol = pattern.front();
        // The last run has no different symbol after it, so npos is cut down to the rest of the
        // pattern.
        std::size_t length = std::min(pattern.find_first_not_of(symbol), pattern.size());
        pattern.remove_prefix(length);
        // With the pattern "J:NN", "9:30" takes one character for the hour and "12:30" takes two,
        // as a digit follows the first.
        if (symbol == 'J' && isDigitAt(text, length)) ++length;
        if (length > text.size()) return {};

        const auto* letter = std::ranges::find(dateLetters, symbol, &DateLetter::letter);
        const bool matches = letter == std::end(dateLetters)
                                 ? text[length - 1] == symbol
                                 : readDateNumber(text.substr(0, length), *letter, fields);
        if (!matches) return {};
        text.remove_prefix(length);
    }
    if (!text.empty()) return {};
    // A pattern without Y leaves the year at 0 and so gives 1900; 99 becomes 1999, while 100 stays
    // as it is.
    return base::CivilTime::of(fields.year < 100 ? 1900 + fields.year : fields.year, fields.month, fields.day,
                               fields.hour, fields.minute, fields.second);
}

}  // namespace mobile
