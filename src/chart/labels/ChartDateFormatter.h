// Writes a time by a pattern such as "MM/DD/YYYY JJ:NN". The pattern is parsed once.
//
//   Y year   M month   D day   E day of the week   A before or after noon   N minute   S second
//   J hour 0-23   H hour 1-24   K hour 0-11   L hour 1-12
//
// Repeating a letter pads with zeros; M and E give short names from three letters on and long ones from four, and
// YY gives two digits. All other characters stay as they are. A pattern without a letter gives an empty text.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/IDateConverter.h"

namespace chart {

class ChartDateFormatter {
public:
    explicit ChartDateFormatter(std::string_view pattern = {}) { setFormatString(pattern); }

    const std::string& formatString() const { return mPattern; }
    void setFormatString(std::string_view pattern);
    // With one, times are the server's and are shown in the trader's zone.
    void setDateConverter(std::shared_ptr<const base::IDateConverter> converter) {
        mDateConverter = std::move(converter);
    }

    std::string format(base::CivilTime time) const;

private:
    struct Token {
        std::string prefix;
        char letter;
        std::size_t length;
    };

    std::string mPattern;
    std::vector<Token> mTokens;
    std::string mSuffix;
    std::shared_ptr<const base::IDateConverter> mDateConverter;
};

}  // namespace chart
