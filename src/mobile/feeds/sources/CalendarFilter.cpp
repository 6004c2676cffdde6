#include "mobile/feeds/sources/CalendarFilter.h"

#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace mobile {

CalendarFilter CalendarFilter::fromString(std::string_view text) {
    using base::StringUtils;
    CalendarFilter filter;
    const auto fields = StringUtils::split(text, ';');
    if (fields.size() < 2) return filter;
    for (const auto code : StringUtils::split(fields[0], ',')) {
        const auto importance = indicators::eventImportanceFromCode(base::lenientInt(code));
        if (!code.empty() && importance) filter.disabledImportance.push_back(*importance);
    }
    for (const auto symbol : StringUtils::split(fields[1], ','))
        if (!symbol.empty()) filter.disabledSymbols.emplace_back(symbol);
    filter.showRemindersOnly = fields.size() > 2 && fields[2] != "false";
    return filter;
}

std::string CalendarFilter::toString() const {
    std::string text;
    for (const auto importance : disabledImportance) text += base::toText(intValue(importance)) + ",";
    text += ";";
    for (const auto& symbol : disabledSymbols) text += symbol + ",";
    return text + (showRemindersOnly ? ";true" : ";false");
}

}  // namespace mobile
