// Lists the calendar events that concern a symbol: the upcoming events of its currencies or, if there are none, the
// past ones, latest first. If the calendar has none at all, it lists those of EUR and USD.
//
// The filter and the search of the news screen have no effect on it.
#pragma once

#include <optional>

#include "indicators/data/ICalendarTransport.h"
#include "mobile/feeds/lists/FilteredListController.h"

namespace base {
class Loop;
}
namespace ui {
class DateViewFormatter;
}

namespace mobile {

class CalendarShortListController final : public FilteredListController {
public:
    CalendarShortListController(ui::DetailedList& list, std::shared_ptr<indicators::ICalendarTransport> transport,
                                base::Loop& loop, std::shared_ptr<ui::DateViewFormatter> dates)
        : FilteredListController(list), mLoader(std::move(transport)), mLoop(loop), mDates(std::move(dates)) {}

    const std::optional<std::string>& symbol() const { return mSymbol; }
    void setSymbol(std::optional<std::string> symbol);  // none lists the events of USD

    void initialize() override;

private:
    std::vector<base::ItemRef> findEvents(std::string_view currencies) const;
    void assignDataProvider();
    void applyFilter() override {}
    void onSelected(const base::ItemRef& item) override;

    const std::shared_ptr<indicators::ICalendarTransport> mLoader;
    base::Loop& mLoop;
    const std::shared_ptr<ui::DateViewFormatter> mDates;
    std::optional<std::string> mSymbol;
};

}  // namespace mobile
