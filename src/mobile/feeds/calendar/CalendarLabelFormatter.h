// The texts of the rows of calendar events.
#pragma once

#include <memory>
#include <optional>

#include "indicators/data/EconomicCalendarEvent.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace mobile {

struct CalendarDetails {
    enum : int { Time, Date, DayOfWeek, Description, Importance, ActualValue, ForecastValue };
};

class CalendarLabelFormatter final : public ui::IListItemLabelFormatter {
public:
    explicit CalendarLabelFormatter(std::shared_ptr<const ui::DateViewFormatter> dateConverter)
        : mDateConverter(std::move(dateConverter)) {}

    static std::string importanceText(indicators::EventImportance importance);
    // On the trader's clock; none for an event whose time could not be read.
    std::optional<base::CivilTime> displayDate(const indicators::EconomicCalendarEvent& event) const;

    void cacheValues(const base::ItemRef& item) override;
    std::string format(const base::ItemRef& item, const ui::ListItemDetail& detail) override;

private:
    std::string dateText(std::string_view pattern) const;

    const std::shared_ptr<const ui::DateViewFormatter> mDateConverter;
    std::optional<base::CivilTime> mDate;  // of the row that is being formatted
};

}  // namespace mobile
