/*
 * Shows a date as a row of wheels and turns their positions back into a date. createChildren()
 * picks the columns from the mode; from then on labelOf(), indexOf() and turned() have to agree on
 * what an index means for each part. A turn reads all the wheels, builds a valid date, limits it
 * to the bounds and sets the wheels again before "change" goes out.
 */
#include "ui/controls/pickers/DateSpinnerEx.h"

#include <algorithm>

#include "base/NumberText.h"
#include "stage/Events.h"
#include "stage/layouts/HorizontalLayout.h"
#include "ui/controls/pickers/DateText.h"
#include "ui/controls/pickers/WheelColumn.h"

namespace ui {

using base::CivilTime;

namespace {
constexpr int earliestYear = 1970, latestYear = 2099;

// Day 0 of the next month is the last day of this one: 2024 and 2 ask for day 0 of March and get
// 29. December asks for month 13, so this relies on CivilTime::of() carrying over.
int daysInMonth(int year, int month) { return CivilTime::of(year, month + 1, 0).fields().day; }
}  // namespace

DateSpinnerEx::DateSpinnerEx() {
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(0);
    layout->setHorizontalAlign(stage::Align::center);
    setLayout(layout);
}

void DateSpinnerEx::createChildren() {
    const int given = mDate.fields().year;
    // The years are widened to take in the given date, so its index can't be negative. With a
    // minimum in 2015 and a date in 2012 the wheel starts at 2012.
    mFirstYear = std::min(given, mMinDate ? mMinDate->fields().year : earliestYear);
    const int lastYear = std::max(given, mMaxDate ? mMaxDate->fields().year : latestYear);
    const bool isDate = mDisplayMode == "date", isTime = mDisplayMode == "time";
    if (!isTime) {
        addColumn(Part::month, 12);
        if (mShowDate) addColumn(Part::day, 31);
        addColumn(Part::year, lastYear - mFirstYear + 1);
    }
    if (!isDate) {
        addColumn(Part::hour, 12);
        addColumn(Part::minute, 60);
        addColumn(Part::half, 2);
    }
    // Limits a date that was set before the bounds, and moves the new wheels to it.
    setSelectedDate(mDate);
}

void DateSpinnerEx::addColumn(Part part, int count) {
    auto wheel = stage::make<WheelColumn>(count, [this, part](int index) { return labelOf(part, index); });
    wheel->keep(wheel->subscribe(stage::change, [this](base::Event&) { turned(); }));
    mColumns.push_back({part, wheel});
    addChild(wheel);
}

std::string DateSpinnerEx::labelOf(Part part, int index) const {
    switch (part) {
        case Part::month:
            return DateText::monthName(index + 1);
        case Part::year:
            return base::toText(mFirstYear + index);
        case Part::hour:
            // Index 0 stands for the hour 0 or 12, which a twelve-hour clock writes as 12.
            return base::toText(index == 0 ? 12 : index);
        case Part::minute:
            return (index < 10 ? "0" : "") + base::toText(index);
        case Part::half:
            return index == 0 ? "AM" : "PM";
        default:
            return base::toText(index + 1);
    }
}

int DateSpinnerEx::indexOf(Part part) const {
    const auto date = mDate.fields();
    switch (part) {
        case Part::month:
            return date.month - 1;
        case Part::year:
            return date.year - mFirstYear;
        case Part::hour:
            // Together with the half below: 15 o'clock gives index 3 here and 15 / 12 = 1 there,
            // thus "3" and "PM".
            return date.hour % 12;
        case Part::minute:
            return date.minute;
        case Part::half:
            return date.hour / 12;
        default:
            return date.day - 1;
    }
}

void DateSpinnerEx::setSelectedDate(CivilTime date) {
    if (mMinDate) date = std::max(date, *mMinDate);
    // Applied last, so the maximum wins if the bounds cross.
    if (mMaxDate) date = std::min(date, *mMaxDate);
    mDate = date;
    showDate();
}

void DateSpinnerEx::showDate() {
    const auto date = mDate.fields();
    for (auto& column : mColumns) {
        // The row count comes before the index, so that the day is set on a wheel that already has
        // the length of its month.
        if (column.part == Part::day) column.wheel->setCount(daysInMonth(date.year, date.month));
        column.wheel->setSelectedIndex(indexOf(column.part));
    }
}

// What has no column stays as it was.
void DateSpinnerEx::turned() {
    auto date = mDate.fields();
    // The hour is split so that either wheel can change its own share. With neither wheel present
    // the two join to the same hour again.
    int hour = date.hour % 12, half = date.hour / 12;
    for (const auto& column : mColumns) {
        const int index = column.wheel->selectedIndex();
        switch (column.part) {
            case Part::month:
                date.month = index + 1;
                break;
            case Part::day:
                date.day = index + 1;
                break;
            case Part::year:
                date.year = mFirstYear + index;
                break;
            case Part::hour:
                hour = index;
                break;
            case Part::minute:
                date.minute = index;
                break;
            case Part::half:
                half = index;
                break;
        }
    }
    // The day wheel still has the rows of the former month. Going from 31 January to February 2023
    // gives day 31, which is cut to 28.
    date.day = std::min(date.day, daysInMonth(date.year, date.month));
    setSelectedDate(CivilTime::of(date.year, date.month, date.day, 12 * half + hour, date.minute, date.second,
                                  date.millisecond));
    dispatch(base::Event(stage::change));
}

}  // namespace ui
