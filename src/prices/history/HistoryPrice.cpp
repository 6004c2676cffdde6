#include "prices/history/HistoryPrice.h"

#include <algorithm>
#include <stdexcept>

namespace prices {

HistoryPrice::HistoryPrice(const InstrumentRef& instrument, PriceType type, bool alive)
    : mBid(std::make_shared<HistoryTick>(instrument, PriceType::BID, alive)),
      mAsk(std::make_shared<HistoryTick>(instrument, PriceType::ASK, alive)),
      mType(type) {}

double HistoryPrice::getMinimum(int index) const {
    const double minimum = shown().getMinimum(index);
    return mType == PriceType::BOTH ? std::min(minimum, mAsk->getMinimum(index)) : minimum;
}

double HistoryPrice::getIntervalMinimum(int first, int end) const {
    const double minimum = shown().getIntervalMinimum(first, end);
    return mType == PriceType::BOTH ? std::min(minimum, mAsk->getIntervalMinimum(first, end)) : minimum;
}

double HistoryPrice::getMaximum(int index) const {
    const double maximum = shown().getMaximum(index);
    return mType == PriceType::BOTH ? std::max(maximum, mAsk->getMaximum(index)) : maximum;
}

double HistoryPrice::getIntervalMaximum(int first, int end) const {
    const double maximum = shown().getIntervalMaximum(first, end);
    return mType == PriceType::BOTH ? std::max(maximum, mAsk->getIntervalMaximum(first, end)) : maximum;
}

double HistoryPrice::getTick(int index) const {
    if (mType == PriceType::BOTH) throw std::logic_error("getTick is not available in PriceType.BOTH mode");
    return shown().getTick(index);
}

TickPeriodAlign HistoryPrice::getTickAlign() const {
    if (mType == PriceType::BOTH) throw std::logic_error("getTickAlign is not available in PriceType.BOTH mode");
    return shown().getTickAlign();
}

void HistoryPrice::addToBack(base::CivilTime date, double bid, double ask, double volume) {
    mBid->addToBack(date, bid, volume);
    mAsk->addToBack(date, ask, volume);
}

void HistoryPrice::addToTop(base::CivilTime date, double bid, double ask, double volume) {
    mBid->addToTop(date, bid, volume);
    mAsk->addToTop(date, ask, volume);
}

void HistoryPrice::removeLast(int countToKeep) {
    mBid->removeLast(countToKeep);
    mAsk->removeLast(countToKeep);
}

}  // namespace prices
