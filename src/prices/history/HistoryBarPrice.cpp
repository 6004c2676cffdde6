#include "prices/history/HistoryBarPrice.h"

#include <stdexcept>

namespace prices {

HistoryBarPrice::HistoryBarPrice(const InstrumentRef& instrument, Period grouping, PriceType type, bool alive)
    : mBid(std::make_shared<HistoryBar>(instrument, grouping, PriceType::BID, alive)),
      mAsk(std::make_shared<HistoryBar>(instrument, grouping, PriceType::ASK, alive)) {
    if (type == PriceType::BOTH) throw std::invalid_argument("PriceType.BOTH method is not supported by the class");
    setPriceType(type);
}

void HistoryBarPrice::setPriceType(PriceType type) {
    if (type == PriceType::BOTH) throw std::invalid_argument("PriceType.BOTH is not supported by the class");
    mActive = type == PriceType::ASK ? mAsk.get() : mBid.get();
}

void HistoryBarPrice::setWeekendDataMode(WeekendDataMode mode) {
    mBid->setWeekendDataMode(mode);
    mAsk->setWeekendDataMode(mode);
}

void HistoryBarPrice::addToBack(base::CivilTime date, const PriceRecord& bar) {
    mBid->addToBack(date, bar.date, bar.bid, bar.volume);
    mAsk->addToBack(date, bar.date, bar.ask, bar.volume);
}

void HistoryBarPrice::addToTop(base::CivilTime date, const PriceRecord& bar) {
    mBid->addToTop(date, bar.date, bar.bid, bar.volume);
    mAsk->addToTop(date, bar.date, bar.ask, bar.volume);
}

void HistoryBarPrice::addTick(base::CivilTime date, base::CivilTime utc, double bid, double ask, double volume) {
    mBid->addTick(date, utc, bid, volume);
    mAsk->addTick(date, utc, ask, volume);
}

void HistoryBarPrice::removeLast(int countToKeep) {
    mBid->removeLast(countToKeep);
    mAsk->removeLast(countToKeep);
}

void HistoryBarPrice::restoreItem(const Item& item) {
    mBid->restoreItem(item.bid);
    mAsk->restoreItem(item.ask);
}

}  // namespace prices
