#include "prices/archive/ParserTools.h"

#include "base/NumberText.h"

namespace prices {

std::optional<base::CivilTime> ParserTools::parseDate(std::string_view text) {
    if (text.size() < 19) return std::nullopt;

    bool allDigits = true;
    const auto field = [&](std::size_t at, std::size_t count) {
        const auto digits = text.substr(at, count);
        allDigits = allDigits && digits.find_first_not_of("0123456789") == digits.npos;
        return base::leadingInt(digits);
    };
    const base::CivilTime::Fields fields{field(6, 4),  field(3, 2),  field(0, 2),
                                         field(11, 2), field(14, 2), field(17, 2)};
    return allDigits ? base::CivilTime::ofValid(fields) : std::nullopt;
}

}  // namespace prices
