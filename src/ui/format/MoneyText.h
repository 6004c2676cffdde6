// Money with the separators of the trader's language: "50.000,00" in German.
#pragma once

#include <string>
#include <string_view>

namespace ui {

struct MoneyText {
    static std::string format(double amount, int precision = 2);
    static std::string toPlainNumber(std::string_view money);  // "50000.00"

    // Of a number with "," between thousands and "." before the decimals.
    static std::string withSeparatorsOfLanguage(std::string_view number);
    static std::string groupSeparator();
    static std::string withoutGroups(std::string_view money);
};

}  // namespace ui
