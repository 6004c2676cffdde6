/*
 * Converts between numbers written with "," and "." and the separators of the current language.
 * These are looked up on each call, so a change of the texts shows at once.
 */
#include "ui/format/MoneyText.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"

namespace ui {

namespace {

std::string separator(std::string_view textId, std::string_view fallback) {
    return base::ResourceManager::instance()
        .getString(base::mainTextBundle, textId)
        .value_or(std::string(fallback));
}

std::string decimalSeparator() { return separator("MoneyDecimalSeparator", "."); }

}  // namespace

std::string MoneyText::groupSeparator() { return separator("MoneyGroupSeparator", ","); }

std::string MoneyText::format(double amount, int precision) {
    return withSeparatorsOfLanguage(base::Convertor::formatNumber(amount, precision));
}

std::string MoneyText::withSeparatorsOfLanguage(std::string_view number) {
    const auto group = groupSeparator(), decimal = decimalSeparator();
    std::string text;
    // Goes through the number once, since replacing one separator after the other would mix them
    // up where a language swaps them: "1,234.50" becomes "1.234,50".
    for (const char character : number) {
        if (character == ',')
            text += group;
        else if (character == '.')
            text += decimal;
        else
            text += character;
    }
    return text;
}

std::string MoneyText::withoutGroups(std::string_view money) {
    const auto group = groupSeparator();
    std::string text(money);
    // An empty separator would be found at every position without being erased, and the loop
    // wouldn't end.
    for (std::size_t at = 0; !group.empty() && (at = text.find(group, at)) != std::string::npos;)
        text.erase(at, group.size());
    return text;
}

std::string MoneyText::toPlainNumber(std::string_view money) {
    // Groups go first: "50.000,00" becomes "50000,00" and then "50000.00". In the other order the
    // new decimal point would be removed as a group separator.
    auto text = withoutGroups(money);
    const auto decimal = decimalSeparator();
    if (decimal.size() == 1) std::ranges::replace(text, decimal[0], '.');
    return text;
}

}  // namespace ui
