#include "ui/controls/pickers/DateText.h"

#include <array>

#include "base/Convertor.h"
#include "base/NumberText.h"

namespace ui {

std::string_view DateText::monthName(int month) {
    constexpr std::array<std::string_view, 12> names{"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                     "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    return names.at(static_cast<std::size_t>(month - 1));
}

std::string DateText::format(base::CivilTime date, std::string_view displayMode, bool showDate, bool showSeconds) {
    using base::Convertor;
    const auto fields = date.fields();
    const bool isDate = displayMode == "date", isTime = displayMode == "time";
    std::string text;
    if (!isTime) {
        text = std::string(monthName(fields.month)) + ' ';
        text += Convertor::toDateTimeString(date, isDate && !showDate ? "YYYY" : "DD, YYYY");
    }
    if (isDate) return text;
    if (!text.empty()) text += ' ';
    text += base::toText(fields.hour % 12 == 0 ? 12 : fields.hour % 12);
    return text + Convertor::toDateTimeString(date, showSeconds ? ":NN:SS" : ":NN") +
           (fields.hour < 12 ? " AM" : " PM");
}

}  // namespace ui
