#include "mobile/feeds/calendar/CalendarShortListController.h"

#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"
#include "mobile/feeds/calendar/CalendarItemShortLayout.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/feeds/calendar/CalendarShortItemRenderer.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/tables/LayoutStyle.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

namespace {

std::string_view shortCalendarTextStyle(const base::ItemRef& item, int fieldId) {
    constexpr std::string_view byImportance[] = {"calendarShortLow", "calendarShortMedium", "calendarShortHigh"};
    if (fieldId == CalendarDetails::Importance)
        return byImportance[intValue(dynamic_cast<const indicators::EconomicCalendarEvent&>(*item).importance)];
    return fieldId == CalendarDetails::Description ? "calendarShortValue" : "calendarShortLabel";
}

}  // namespace

void CalendarShortListController::setSymbol(std::optional<std::string> symbol) {
    if (symbol == mSymbol) return;
    mSymbol = std::move(symbol);
    if (isInitialized()) assignDataProvider();
}

void CalendarShortListController::initialize() {
    FilteredListController::initialize();
    mList.setDetails({{CalendarDetails::Time, "date"},
                      {CalendarDetails::Date, "date"},
                      {CalendarDetails::DayOfWeek, "date"},
                      {CalendarDetails::Description, "description"},
                      {CalendarDetails::Importance, "importance"}});
    mList.setItemRenderer(stage::factory<CalendarShortItemRenderer>());
    mList.setItemLayout(std::make_shared<CalendarItemShortLayout>(LayoutStyle("calendarShortLayout")));
    mList.setLabelFormatter(std::make_shared<CalendarLabelFormatter>(mDates));
    mList.setItemStyleFunction(shortCalendarTextStyle);
    assignDataProvider();
    mSubscriptions += mLoader->subscribe(indicators::ICalendarTransport::COMPLETE,
                                         [this](base::Event&) { assignDataProvider(); });
    mSubscriptions += CalendarReminders::instance().registry().subscribe(
        LocalNotificationRegistry::CHANGE,
        [this](base::Event&) { mList.dataProvider()->update(mList.dataProvider()->items()); });
}

void CalendarShortListController::assignDataProvider() {
    auto events = findEvents(mSymbol.value_or("USD"));
    if (events.empty()) events = findEvents("EUR/USD");
    mList.setDataProvider(std::make_shared<base::ObservableList>(std::move(events)));
}

// An event without a currency is found in every text.
std::vector<base::ItemRef> CalendarShortListController::findEvents(std::string_view currencies) const {
    const auto calendar = mLoader->loadedCalendar();
    if (!calendar) return {};
    const auto now = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
    std::vector<base::ItemRef> upcoming, past;
    for (const auto& event : calendar->events()) {
        if (currencies.find(event->currency) != std::string_view::npos)
            (event->date >= now ? upcoming : past).push_back(event);
    }
    if (!upcoming.empty()) return upcoming;
    return {past.rbegin(), past.rend()};
}

void CalendarShortListController::onSelected(const base::ItemRef& item) {
    const auto event = std::dynamic_pointer_cast<indicators::EconomicCalendarEvent>(item);
    mList.setSelectedIndex(-1);
    CalendarEventDetailsDialogController::show(event);
}

}  // namespace mobile
