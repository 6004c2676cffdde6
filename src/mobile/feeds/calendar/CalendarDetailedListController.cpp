#include "mobile/feeds/calendar/CalendarDetailedListController.h"

#include <algorithm>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/DateTexts.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "chart/labels/ChartDateFormatter.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"
#include "mobile/feeds/calendar/CalendarItemLayout.h"
#include "mobile/feeds/calendar/CalendarItemRenderer.h"
#include "mobile/feeds/calendar/CalendarSearch.h"
#include "mobile/feeds/sources/CalendarFilter.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/tables/LayoutStyle.h"
#include "stage/controls/DataGroup.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/lists/AdvancedListGroupEvent.h"
#include "ui/lists/AdvancedListGroupItemRenderer.h"

namespace mobile {

namespace {

using indicators::EconomicCalendarEvent;

struct CalendarListMemory {
    std::vector<bool> openDays;  // by position
    double scrollPosition = 0;
    std::optional<ui::DateViewFormat> dateFormat;

    static CalendarListMemory& instance() { return base::Context::current().get<CalendarListMemory>(); }
};

// The first event that is still to come. The rows of the list include its groups.
template <class Items>
auto findNextEvent(const Items& items, base::CivilTime nowUTC) {
    return std::ranges::find_if(items, [nowUTC](const base::ItemRef& item) {
        const auto* event = dynamic_cast<const EconomicCalendarEvent*>(item.get());
        return event && event->date >= nowUTC;
    });
}

bool isHiddenBy(const CalendarFilter& filter, const EconomicCalendarEvent& event) {
    return std::ranges::count(filter.disabledImportance, event.importance) > 0 ||
           std::ranges::count(filter.disabledSymbols, event.currency) > 0 ||
           (filter.showRemindersOnly &&
            !CalendarReminders::instance().registry().findForEvent(event.date, event.description));
}

std::string_view calendarTextStyle(const base::ItemRef& item, int fieldId) {
    constexpr std::string_view byImportance[] = {"calendarLow", "calendarMedium", "calendarHigh"};
    const auto* event = dynamic_cast<const EconomicCalendarEvent*>(item.get());
    if (!event || fieldId <= CalendarDetails::DayOfWeek) return "calendarLabel";
    return fieldId == CalendarDetails::Importance ? byImportance[intValue(event->importance)] : "calendarValue";
}

}  // namespace

void CalendarDetailedListController::initialize() {
    FilteredListController::initialize();
    auto& memory = CalendarListMemory::instance();
    if (std::exchange(memory.dateFormat, mDates->dateViewFormat()) != mDates->dateViewFormat())
        memory.scrollPosition = 0;
    mFormatter = std::make_shared<CalendarLabelFormatter>(mDates);
    initializeList();
    assignDataProvider(memory.openDays.empty());  // the first list of a calendar that another screen has loaded

    mSubscriptions +=
        mList.subscribe(ui::AdvancedListGroupEvent::EXPANDED_CHANGE, [this](base::Event&) { rememberOpenDays(); });
    mSubscriptions += mLoader->subscribe(indicators::ICalendarTransport::COMPLETE, [this](base::Event&) {
        if (!mLoader->loadedCalendar()) return;
        base::CrashReport::log("Economic calendar is updated");
        assignDataProvider(true);
        base::CrashReport::log("Economic calendar is displayed");
    });
    const auto groupAgain = [this](base::Event&) {
        rememberScrollPosition();
        assignDataProvider(false);
    };
    mSubscriptions +=
        CalendarReminders::instance().registry().subscribe(LocalNotificationRegistry::CHANGE, groupAgain);
    mSubscriptions += base::DateTexts::current().subscribe(base::DateTexts::ZONE_CHANGED, groupAgain);
    mSubscriptions += config::Options::addOptionChangedListener([groupAgain](config::OptionChangeEvent& event) {
        if (event.optionId() == config::OptionId::NewsCalendarFilter) groupAgain(event);
    });
}

void CalendarDetailedListController::finalize() {
    mLifetime.cancelCallbacks();
    rememberScrollPosition();
    FilteredListController::finalize();
}

void CalendarDetailedListController::initializeList() {
    mList.setDetails({{CalendarDetails::Time, "date"},
                      {CalendarDetails::Date, "date"},
                      {CalendarDetails::DayOfWeek, "date"},
                      {CalendarDetails::Description, "description"},
                      {CalendarDetails::Importance, "importance"},
                      {CalendarDetails::ActualValue, "actualValue"},
                      {CalendarDetails::ForecastValue, "forecastValue"}});
    mList.setHasHeader(true);
    mList.setHeaderLabels({base::localizedText("LbTime"), base::localizedText("LbCalendarImportance"),
                           base::localizedText("LbCalendarActual"), base::localizedText("LbCalendarForecast")});
    mList.setItemRenderer(stage::factory<CalendarItemRenderer>());
    mList.setItemLayout(std::make_shared<CalendarItemLayout>(LayoutStyle("calendarLayout")));
    mList.setLabelFormatter(mFormatter);
    mList.setItemStyleFunction(calendarTextStyle);
}

base::CivilTime CalendarDetailedListController::nowUTC() const {
    return base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
}

void CalendarDetailedListController::assignDataProvider(bool showNextEvent) {
    const auto calendar = mLoader->loadedCalendar();
    if (!calendar) return;
    const auto& events = calendar->events();
    std::optional<base::CivilTime> dayToOpen;
    if (showNextEvent) {
        const auto now = nowUTC();
        const auto next = findNextEvent(events, now);
        dayToOpen = mDates->convertUTCToView(next == events.end() ? now : (*next)->date).startOfDay();
    }
    mList.setGroups(groupByDay(dayToOpen));
    mList.setGroupHeight(ui::AdvancedListGroupItemRenderer::defaultHeight());
    mList.setItemHeight(LayoutStyle("calendarLayout").number("listItemHeight"));
    rememberOpenDays();
    mLifetime.cancelCallbacks();  // only the last list is scrolled
    mList.callLater(mLifetime.guard([this, showNextEvent] {
        mList.validateNow();
        showNextEvent ? scrollToNextEvent() : restoreScrollPosition();
    }));
}

ui::AdvancedListGroups CalendarDetailedListController::groupByDay(std::optional<base::CivilTime> dayToOpen) const {
    const auto filter =
        CalendarFilter::fromString(config::Options::getString(config::OptionId::NewsCalendarFilter));
    const CalendarSearch search(filterText());
    const auto& openDays = CalendarListMemory::instance().openDays;
    const auto calendar = mLoader->loadedCalendar();
    ui::AdvancedListGroups groups;
    std::optional<base::CivilTime> previousDay;
    for (const auto& event : calendar->events()) {
        const auto date = mFormatter->displayDate(*event);
        const auto day = date ? std::optional(date->startOfDay()) : std::nullopt;
        if (std::exchange(previousDay, day) != day || groups.empty()) {
            auto group = std::make_shared<ui::AdvancedListGroup>();
            group->label = day ? chart::ChartDateFormatter("EEE, MMM D").format(*day)
                               : base::localizedText("LbCalendarNoDate");
            group->isExpanded =
                (day && day == dayToOpen) || (groups.size() < openDays.size() && openDays[groups.size()]);
            groups.push_back(std::move(group));
        }
        if (!isHiddenBy(filter, *event) && search.matches(*event, date)) groups.back()->items.push_back(event);
    }
    return groups;
}

void CalendarDetailedListController::rememberOpenDays() {
    auto& openDays = CalendarListMemory::instance().openDays;
    openDays.clear();
    for (const auto& group : mList.groups()) openDays.push_back(group->isExpanded);
}

void CalendarDetailedListController::scrollToNextEvent() {
    if (!mList.dataProvider()) return;
    const auto& rows = mList.dataProvider()->items();
    if (const auto next = findNextEvent(rows, nowUTC()); next != rows.end())
        mList.moveToTop(static_cast<std::size_t>(next - rows.begin()));
}

void CalendarDetailedListController::rememberScrollPosition() {
    if (mList.dataGroup())
        CalendarListMemory::instance().scrollPosition = mList.dataGroup()->verticalScrollPosition();
}

void CalendarDetailedListController::restoreScrollPosition() {
    auto* rows = mList.dataGroup();
    if (!rows) return;
    const double lowest = std::max(0.0, rows->contentHeight() - rows->height());
    // It is restored once: what a later search finds is shown from the top.
    const double last = std::exchange(CalendarListMemory::instance().scrollPosition, 0);
    rows->setVerticalScrollPosition(std::clamp(last, 0.0, lowest));
}

void CalendarDetailedListController::onSelected(const base::ItemRef& item) {
    const auto event = std::dynamic_pointer_cast<EconomicCalendarEvent>(item);
    if (!event) return;
    mList.setSelectedIndex(-1);
    CalendarEventDetailsDialogController::show(event);
}

}  // namespace mobile
