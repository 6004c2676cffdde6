/*
 * Joins a month name from the resources, day, year and minutes from Convertor patterns, and an
 * hour of the twelve-hour clock worked out here.
 */
#include "ui/controls/pickers/DateText.h"

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"

namespace ui {

// The resource must list the months in calendar order, separated by commas: month 3 takes index 2.
std::string DateText::monthName(int month) {
    const auto names = base::ResourceManager::instance()
                           .getString("ZOVarodo", "MonthNamesShort")
                           .value_or("Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec");
    return std::string(base::StringUtils::split(names, ',').at(static_cast<std::size_t>(month - 1)));
}

std::string DateText::format(base::CivilTime date, std::string_view displayMode, bool showDate, bool showSeconds) {
    using base::Convertor;
    const auto fields = date.fields();
    const bool isDate = displayMode == "date", isTime = displayMode == "time";
    std::string text;
    if (!isTime) {
        text = monthName(fields.month) + ' ';
        // showDate counts in the "date" mode only; together with a time the day is always shown.
        text += Convertor::toDateTimeString(date, isDate && !showDate ? "YYYY" : "DD, YYYY");
    }
    if (isDate) return text;
    if (!text.empty()) text += ' ';
    // Hours 0 and 12 both become 12, and 15 becomes 3. Five past midnight reads "12:05 AM".
    text += base::toText(fields.hour % 12 == 0 ? 12 : fields.hour % 12);
    return text + Convertor::toDateTimeString(date, showSeconds ? ":NN:SS" : ":NN") +
           (fields.hour < 12 ? " AM" : " PM");
}

}  // namespace ui
