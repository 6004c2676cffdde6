// Writes an amount with the sign of its currency and the separators of the trader's language: "$1,234.50".
#pragma once

#include <string>
#include <string_view>

namespace ui {

struct CurrencyAmountFormatter {
    // `currency` is an ISO code; only USD, EUR, GBP and JPY have a sign.
    static std::string format(double amount, std::string_view currency, int precision = 2);
};

}  // namespace ui
