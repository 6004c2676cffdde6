/*
 * Puts the sign of the currency before a number that `MoneyText` has already written with the
 * language's separators.
 */
#include "ui/format/CurrencyAmountFormatter.h"

#include <utility>

#include "ui/format/MoneyText.h"

namespace ui {

std::string CurrencyAmountFormatter::format(double amount, std::string_view currency, int precision) {
    constexpr std::pair<std::string_view, std::string_view> signs[] = {
        {"USD", "$"}, {"EUR", "\u20AC"}, {"GBP", "\u00A3"}, {"JPY", "\u00A5"}};
    // Stays empty for a code outside the table, so the number then stands alone.
    std::string text;
    for (const auto& [code, sign] : signs) {
        if (code == currency) text = sign;
    }
    return text + MoneyText::format(amount, precision);
}

}  // namespace ui
