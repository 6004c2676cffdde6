#include "prices/history/HistoryTick.h"

#include <algorithm>
#include <chrono>
#include <utility>

#include "prices/PriceText.h"

namespace prices {

using namespace std::chrono_literals;

HistoryTick::HistoryTick(InstrumentRef instrument, PriceType type, bool alive)
    : History(std::move(instrument), type, alive) {}

std::string HistoryTick::getName() const {
    return priceText(PriceResourceId::PriceTickHistoryName, {getInstrument()->getName()});
}

std::string HistoryTick::getShortName() const {
    return priceText("BrelixHistoryClose", {getInstrument()->getName()});
}

void HistoryTick::addToBack(base::CivilTime date, double value, double volume) {
    if (getLength() > 0) date = std::max(date, getDate(getLength() - 1) + 1ms);
    appendItem(date);
    mRawTicks.pushBack(value);
    mVolumeRaw.pushBack(volume);
}

void HistoryTick::addToTop(base::CivilTime date, double value, double volume) {
    if (getLength() > 0) {
        const auto first = getDate(0);
        if (date > first && first.milliseconds() % 1000 == 0) return;
        date = std::min(date, first - 1ms);
    }
    prependItem(date);
    mRawTicks.pushFront(value);
    mVolumeRaw.pushFront(volume);
}

void HistoryTick::removeFirst(int count) {
    History::removeFirst(count);
    mRawTicks.removeFirst(count);
    mVolumeRaw.removeFirst(count);
}

void HistoryTick::removeLast(int countToKeep) {
    History::removeLast(countToKeep);
    mRawTicks.keepFirst(countToKeep);
    mVolumeRaw.keepFirst(countToKeep);
}

}  // namespace prices
