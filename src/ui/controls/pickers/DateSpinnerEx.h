// Wheels with which the trader picks a date, a time or both. The value is always a valid date within the bounds.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/CivilTime.h"
#include "stage/Group.h"

namespace ui {

class WheelColumn;

class DateSpinnerEx final : public stage::Group {
public:
    DateSpinnerEx();

    // All but the date count once, when it is displayed.
    void setDisplayMode(std::string mode) { mDisplayMode = std::move(mode); }  // "date", "time", else both
    void setShowDate(bool show) { mShowDate = show; }                          // the day of the month
    void setMinDate(std::optional<base::CivilTime> date) { mMinDate = date; }
    void setMaxDate(std::optional<base::CivilTime> date) { mMaxDate = date; }

    base::CivilTime selectedDate() const { return mDate; }
    void setSelectedDate(base::CivilTime date);  // dispatches no "change": that is for the trader's choices only

protected:
    void createChildren() override;

private:
    enum class Part { month, day, year, hour, minute, half };
    struct Column {
        Part part;
        std::shared_ptr<WheelColumn> wheel;
    };

    void addColumn(Part part, int count);
    std::string labelOf(Part part, int index) const;
    int indexOf(Part part) const;
    void turned();
    void showDate();

    std::string mDisplayMode = "date";
    bool mShowDate = true;
    std::optional<base::CivilTime> mMinDate, mMaxDate;
    base::CivilTime mDate;
    int mFirstYear = 0;
    std::vector<Column> mColumns;
};

}  // namespace ui
