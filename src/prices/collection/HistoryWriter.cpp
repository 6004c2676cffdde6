/*
 * Writes prices to one of two kinds of history. The constructor picks ticks or bars by the unit of
 * the period, and the other methods branch on which pointer is set. Items are placed by their
 * server date, and of a full record ticks keep the two closes and the volume.
 */
#include "prices/collection/HistoryWriter.h"

#include "prices/history/Weekend.h"

namespace prices {

HistoryWriter::HistoryWriter(const InstrumentRef& instrument, Period period, PriceType type, bool alive) {
    if (period.getUnit() == PeriodUnit::TICK)
        mHistory = mTicks = std::make_shared<HistoryPrice>(instrument, type, alive);
    else
        mHistory = mBars = std::make_shared<HistoryBarPrice>(instrument, period, type, alive);
}

void HistoryWriter::setWeekendDataMode(WeekendDataMode mode) {
    if (mBars) mBars->setWeekendDataMode(mode);
}

bool HistoryWriter::mergesWeekends() const { return mBars && mBars->mergesWeekends(); }

bool HistoryWriter::hides(const Price& price) const {
    // The weekend is judged by the UTC date of the record, not by the server date that places it.
    return mBars && mBars->weekendDataMode() == WeekendDataMode::Hide &&
           isWeekendDate(mBars->getGrouping().getUnit(), price.record.date);
}

void HistoryWriter::append(const Price& price) {
    const auto& [date, record] = price;
    if (mBars)
        mBars->addToBack(date, record);
    else
        mTicks->addToBack(date, record.bid.close, record.ask.close, record.volume);
}

// A tick that is not earlier than the first is dropped, so ticks must come newest first: given
// 10:01 and then 10:02, the second would be lost.
void HistoryWriter::prepend(const Price& price) {
    const auto& [date, record] = price;
    if (mBars)
        mBars->addToTop(date, record);
    else if (empty() || date < firstDate())
        mTicks->addToTop(date, record.bid.close, record.ask.close, record.volume);
}

void HistoryWriter::addQuote(const Price& quote) {
    const auto& [date, record] = quote;
    if (mBars)
        mBars->addTick(date, record.date, record.bid.close, record.ask.close, record.volume);
    else
        append(quote);
}

// With a last date of 10:05, a quote of 10:04 is covered and one of 10:06 is not. At 10:05 itself,
// only a tick with the same bid and ask is covered.
bool HistoryWriter::covers(const Price& quote) const {
    if (empty() || quote.date > lastDate()) return false;
    if (quote.date < lastDate()) return true;

    const int last = mHistory->getLength() - 1;
    return mTicks && mTicks->bidHistory()->getTick(last) == quote.record.bid.close &&
           mTicks->askHistory()->getTick(last) == quote.record.ask.close;
}

void HistoryWriter::setRunningVolume(const Price& minute) {
    if (!mBars || empty()) return;
    // The closes of the bar go back in as the quote, so that its prices stay as they are.
    const auto [bid, ask] = mBars->getItem(mBars->getLength() - 1);
    mBars->addTick(minute.date, minute.record.date, bid.prices().close, ask.prices().close, minute.record.volume);
}

HistoryWriter::Items HistoryWriter::itemsFrom(int index) const {
    // A flat bar loses nothing of a tick's price, since restore reads it back from the close.
    const auto tickOf = [](const IHistoryTick& side, int at) {
        return HistoryItemBar(side.getDate(at), Ohlc::flat(side.getTick(at)), side.getVolume(at));
    };

    Items items;
    for (int at = index; at < mHistory->getLength(); ++at) {
        if (mBars)
            items.push_back(mBars->getItem(at));
        else
            items.push_back({tickOf(*mTicks->bidHistory(), at), tickOf(*mTicks->askHistory(), at)});
    }
    return items;
}

void HistoryWriter::removeFrom(int index) {
    if (mBars)
        mBars->removeLast(index);
    else
        mTicks->removeLast(index);
}

void HistoryWriter::restore(const HistoryBarPrice::Item& item) {
    const auto& [bid, ask] = item;
    if (mBars)
        mBars->restoreItem(item);
    else if (empty() || bid.getDate() > lastDate())
        mTicks->addToBack(bid.getDate(), bid.prices().close, ask.prices().close, bid.getVolume());
}

}  // namespace prices
