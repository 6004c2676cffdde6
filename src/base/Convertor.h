// Formats numbers and dates for the trader and parses those that the trader types. The decimal separator is "." and
// the thousands separator ",", whatever the device's language.
//
// Rounding here is to nearest with halves going up: 1.5 becomes 2 and -1.5 becomes -1. Not-a-number gives the empty
// text.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"

namespace base {

class Convertor {
public:
    static constexpr int DefaultRollDigits = 2;
    static constexpr int ExtendedRollDigits = 4;
    static constexpr std::string_view ServerDatePattern = "MMDDYYYYJJNNSS";  // the compact form that servers read

    // Sets the number of decimals of money, which the server sends at each login; 2 before the first.
    static void init(int moneyPrecision);
    static int moneyPrecision();

    static std::string formatMoney(double value);  // "1,234.50"
    static std::string formatRoll(double value);   // money, with more decimals where it has them
    static std::string toPriceString(double value, int decimals = 5);                     // "1,234.56700"
    static std::string formatAmountK(double value, int decimals = 0);                     // "10,000"
    static std::string formatNumber(double value, int decimals, bool dropZeros = false);  // "2.5", never "100."
    static std::string toThousandsSeparatedNumberString(double value);                    // keeps all decimals
    static std::string toThousandsUnseparatedNumberString(std::string_view text);
    static std::string trimDecimalPoint(std::string_view text);
    // Without separators; here halves go away from zero: 2500 is "2.5".
    static std::string toAmountString(double value, double divisor = 1000, int decimals = 1);

    // The first number in the text: 1234.56 for "1,234.56 USD", 0 where there is none.
    static double parseNumber(std::string_view text);

    // For the trader, with the order and the separators of their language: "1/05/2026 13:30" in English.
    static std::string toDateTimeString(std::optional<CivilTime> time);
    static std::string toShortDateTimeString(std::optional<CivilTime> time);  // "1/05/26 13:30"
    // The same in every language, for servers, files, logs and times of day. Fields are YYYY, YY, MM, M, DD,
    // EEE (DayNames.h), JJ (hour 00 to 23), NN (minute) and SS; the rest is copied.
    static std::string toDateTimeString(std::optional<CivilTime> time, std::string_view pattern);
    // Reads the compact form.
    static std::optional<CivilTime> readDateTime(std::string_view text);
    // Like `readDateTime`, but an invalid text gives the device's current time.
    static CivilTime parseDateTime(std::string_view text);
    // Reads a date in the order of the trader's language, with an optional "H:MM" or "H:MM:SS".
    static std::optional<CivilTime> parseShortDate(std::string_view text);

    static std::string toCurrencyWithSlash(std::string_view symbol);     // "EUR/USD" for "EURUSD"
    static std::string toCurrencyWithoutSlash(std::string_view symbol);  // "EURUSD" for "EUR/USD"
};

}  // namespace base
