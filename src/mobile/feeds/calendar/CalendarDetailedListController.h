// The economic calendar, grouped by day. Open days and the scroll position carry over to the next list.
#pragma once

#include "base/Lifetime.h"
#include "indicators/data/ICalendarTransport.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/feeds/lists/FilteredListController.h"

namespace base {
class Loop;
}
namespace ui {
class DateViewFormatter;
}

namespace mobile {

class CalendarDetailedListController final : public FilteredListController {
public:
    CalendarDetailedListController(ui::DetailedList& list,
                                   std::shared_ptr<indicators::ICalendarTransport> transport, base::Loop& loop,
                                   std::shared_ptr<ui::DateViewFormatter> dates)
        : FilteredListController(list), mLoader(std::move(transport)), mLoop(loop), mDates(std::move(dates)) {}

    void initialize() override;
    void finalize() override;

private:
    void initializeList();
    base::CivilTime nowUTC() const;
    void assignDataProvider(bool showNextEvent);
    ui::AdvancedListGroups groupByDay(std::optional<base::CivilTime> dayToOpen) const;
    void scrollToNextEvent();
    void rememberScrollPosition();
    void restoreScrollPosition();
    void rememberOpenDays();
    void applyFilter() override { assignDataProvider(false); }
    void onSelected(const base::ItemRef& item) override;

    const std::shared_ptr<indicators::ICalendarTransport> mLoader;
    base::Loop& mLoop;
    const std::shared_ptr<ui::DateViewFormatter> mDates;
    std::shared_ptr<CalendarLabelFormatter> mFormatter;
    base::Lifetime mLifetime;
};

}  // namespace mobile
