/*
 * Turns finished bars and single ticks into per-field columns, with one entry per item of the base
 * class. Additions at the back pass through append, which first merges any held weekend prices,
 * and store writes the fields and refreshes the copy of the last bar. Ticks within the current
 * period update that copy and store it again. Weekend data is kept, dropped or merged into the
 * following bar, depending on the mode.
 */
#include "prices/history/HistoryBar.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "prices/PriceText.h"
#include "prices/history/Weekend.h"

namespace prices {

using base::CivilTime;

HistoryBar::HistoryBar(InstrumentRef instrument, Period grouping, PriceType type, bool alive)
    : History(std::move(instrument), type, alive), mGrouping(grouping) {}

std::string HistoryBar::getName() const {
    return priceText(PriceResourceId::PriceBarHistoryName, {getInstrument()->getName(), mGrouping.toString()});
}

void HistoryBar::setPriceType(PriceType) { throw std::logic_error("Not implemented"); }

void HistoryBar::addToBack(CivilTime date, CivilTime utc, const Ohlc& prices, double volume) {
    if (mLastBar && date <= mLastBar->getDate()) return;
    if (!isFiltered(utc))
        append({date, prices, volume});
    else if (mergesWeekends())
        holdForMonday({date, prices, volume});
}

void HistoryBar::addToTop(CivilTime date, CivilTime utc, const Ohlc& prices, double volume) {
    if (!mLastBar) return addToBack(date, utc, prices, volume);
    // Compared with the earliest merged date, not the first bar's: if Saturday is already merged
    // into a first bar dated Monday, adding Saturday again must not count it twice.
    if (date >= mEarliestDate) return;

    if (!isFiltered(utc)) {
        prependItem(date);
        // The placeholder makes index 0 exist in every column before store writes to it.
        for (auto& column : mColumns) column.pushFront(0);
        store(0, {date, prices, volume});
        mEarliestDate = date;
    } else if (mergesWeekends()) {
        auto monday = getItem(0);
        monday.mergeEarlier({date, prices, volume});
        // The bar keeps its own date. If it is also the only bar, store refreshes mLastBar too.
        store(0, monday);
        mEarliestDate = date;
    }
}

void HistoryBar::addTick(CivilTime date, CivilTime utc, double price, double volume) {
    // For daily bars the weekend test moves UTC back by the time since this start: a tick at
    // server time 10:30 and 08:30 UTC is tested as 22:00 UTC of the day before.
    const auto start = mGrouping.getPeriodStartServer(date);

    // Weekend days are recognized by the date of their bar: Friday's ticks belong to a bar dated on Thursday.
    if (isFiltered(mGrouping.getUnit() == PeriodUnit::DAY ? utc - (date - start) : utc)) {
        if (mergesWeekends()) holdForMonday({start, Ohlc::flat(price), volume});
    } else if (!mLastBar || mLastBar->getDate() < start) {
        const double open = mLastBar ? mLastBar->prices().close : price;
        HistoryItemBar bar(start, Ohlc::flat(open), 0);
        bar.addTick(open, date, volume);  // the volume belongs to the tick's minute, which need not be the first
        append(bar);
    } else {
        auto bar = *mLastBar;
        bar.addTick(price, date, volume);
        store(getLength() - 1, bar);
    }
}

void HistoryBar::removeFirst(int count) {
    // Emptying goes through removeLast, which also clears the last bar and the held weekend; there
    // would be no first date to read below.
    if (count >= getLength()) return removeLast(0);
    if (count <= 0) return;
    History::removeFirst(count);
    for (auto& column : mColumns) column.removeFirst(count);
    mEarliestDate = getDate(0);
}

void HistoryBar::removeLast(int countToKeep) {
    if (countToKeep >= getLength()) return;
    History::removeLast(countToKeep);
    for (auto& column : mColumns) column.keepFirst(countToKeep);

    mPendingWeekend.reset();  // it followed the removed bars, and a reload delivers it again
    // Must precede getItem, which would otherwise return the removed bar for the new last index.
    mLastBar.reset();
    if (getLength() > 0) mLastBar = getItem(getLength() - 1);
}

HistoryItemBar HistoryBar::getItem(int index) const {
    // The copy also carries the running minute's volume, which the columns lack.
    if (mLastBar && index == getLength() - 1) return *mLastBar;
    return {getDate(index), {getOpen(index), getHigh(index), getLow(index), getClose(index)}, getVolume(index)};
}

void HistoryBar::restoreItem(const HistoryItemBar& bar) {
    if (mLastBar && bar.getDate() <= mLastBar->getDate()) return;
    mPendingWeekend.reset();  // the bar already contains it
    append(bar);
}

bool HistoryBar::mergesWeekends() const {
    return mWeekendDataMode == WeekendDataMode::MergeIntoMonday && mGrouping.getUnit() == PeriodUnit::DAY;
}

bool HistoryBar::isFiltered(CivilTime utc) const {
    // Merging applies to daily bars only; with other units that mode keeps weekend bars, as Show
    // does.
    return (mWeekendDataMode == WeekendDataMode::Hide || mergesWeekends()) &&
           isWeekendDate(mGrouping.getUnit(), utc);
}

void HistoryBar::holdForMonday(HistoryItemBar weekend) {
    if (mPendingWeekend) {
        weekend.mergeEarlier(*mPendingWeekend);
        // The earlier date is kept, so Saturday and Sunday together are dated Saturday.
        weekend = {std::min(weekend.getDate(), mPendingWeekend->getDate()), weekend.prices(), weekend.getVolume()};
    }
    mPendingWeekend = weekend;
}

void HistoryBar::append(HistoryItemBar bar) {
    // Taken out before use, so the held prices enter one bar only.
    const auto weekend = std::exchange(mPendingWeekend, std::nullopt);
    if (weekend) bar.mergeEarlier(*weekend);
    if (!mLastBar) mEarliestDate = weekend ? std::min(weekend->getDate(), bar.getDate()) : bar.getDate();

    appendItem(bar.getDate());
    for (auto& column : mColumns) column.pushBack(0);
    store(getLength() - 1, bar);
}

void HistoryBar::store(int index, const HistoryItemBar& bar) {
    const auto [open, high, low, close] = bar.prices();
    mColumns[Open][index] = open;
    mColumns[High][index] = high;
    mColumns[Low][index] = low;
    mColumns[Close][index] = close;
    // High 12, low 6 and close 12 give typical 10, median 9 and weighted 10.5.
    mColumns[Typical][index] = (high + low + close) / 3;
    mColumns[Median][index] = (high + low) / 2;
    mColumns[Weighted][index] = (high + low + 2 * close) / 4;
    mColumns[Volume][index] = bar.getVolume();

    if (index == getLength() - 1) mLastBar = bar;
    // Reported last, when the columns already hold the new values.
    itemChanged(index);
}

}  // namespace prices
