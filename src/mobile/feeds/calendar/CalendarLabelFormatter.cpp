#include "mobile/feeds/calendar/CalendarLabelFormatter.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "base/Utf8.h"
#include "chart/labels/ChartDateFormatter.h"

namespace mobile {

namespace {

// Other languages than English spell out units, which then need a line of their own on a phone.
std::string wrappedFigure(std::string figure) {
    constexpr std::size_t MAX_VALUE_SUFFIX = 3;
    if (!base::DeviceClass::current().isPhone() ||
        base::ResourceManager::instance().localeChain().front() == "en_US")
        return figure;
    const auto number = figure.find_first_of("0123456789");  // after the currency's sign, if there is one
    const auto unit = figure.find_first_not_of("0123456789.,-+", number);
    if (unit != std::string::npos && base::characterCount(figure.substr(unit)) > MAX_VALUE_SUFFIX)
        figure.insert(unit, "\n");
    return figure;
}

}  // namespace

std::string CalendarLabelFormatter::importanceText(indicators::EventImportance importance) {
    constexpr std::string_view textIds[] = {"LbCalendarLow", "LbCalendarMedium", "LbCalendarHigh"};
    return base::localizedText(textIds[intValue(importance)]);
}

std::optional<base::CivilTime> CalendarLabelFormatter::displayDate(
    const indicators::EconomicCalendarEvent& event) const {
    if (event.date == base::CivilTime()) return std::nullopt;
    return mDateConverter->convertUTCToView(event.date);
}

void CalendarLabelFormatter::cacheValues(const base::ItemRef& item) {
    if (const auto* event = dynamic_cast<const indicators::EconomicCalendarEvent*>(item.get()))
        mDate = displayDate(*event);
}

std::string CalendarLabelFormatter::dateText(std::string_view pattern) const {
    return mDate ? chart::ChartDateFormatter(pattern).format(*mDate) : "";
}

std::string CalendarLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    const auto* event = dynamic_cast<const indicators::EconomicCalendarEvent*>(item.get());
    if (!event) return {};
    switch (detail.fieldId) {
        case CalendarDetails::Time:
            return dateText("JJ:NN");
        case CalendarDetails::Date:
            return dateText("MMM D");
        case CalendarDetails::DayOfWeek:
            return dateText("EEE");
        case CalendarDetails::Description:
            return event->description;
        case CalendarDetails::Importance:
            return importanceText(event->importance);
        default:
            return wrappedFigure(event->get(detail.dataField).toText());
    }
}

}  // namespace mobile
