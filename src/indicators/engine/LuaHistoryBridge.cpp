/*
 * Lets an indicator read a price history by period and find periods by date. When the history has
 * bars, the constructor also wraps their prices and volume as streams; otherwise those streams
 * stay as default-constructed.
 */
#include "indicators/engine/LuaHistoryBridge.h"

#include <chrono>
#include <cmath>

#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/fields/HistoryVolumeTickWrapper.h"

namespace indicators {

LuaHistoryBridge::LuaHistoryBridge(prices::HistoryRef history, bool supportsVolume)
    : LuaTickHistoryBridge(history), mSupportsVolume(supportsVolume) {
    const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(history);
    if (!bars) return;

    const auto field = [&](PriceField which) { return Stream(std::make_shared<HistoryTickWrapper>(bars, which)); };
    open = field(PriceField::open);
    high = field(PriceField::high);
    low = field(PriceField::low);
    close = field(PriceField::close);
    typical = field(PriceField::typical);
    median = field(PriceField::median);
    weighted = field(PriceField::weighted);
    volume = Stream(std::make_shared<HistoryVolumeTickWrapper>(bars));
}

// An instrument with 5 digits gives 0.0001, one with 3 digits 0.01.
double LuaHistoryBridge::pipSize() const { return std::pow(10.0, 1 - getPrecision()); }

base::CivilTime LuaHistoryBridge::date(int period) const {
    return contains(period) ? source()->getDate(period) : base::CivilTime();
}

int LuaHistoryBridge::findDate(base::CivilTime wanted, bool exact) const {
    constexpr std::chrono::milliseconds tolerance(100);
    if (size() <= first()) return -1;
    // Looking 100 ms ahead lets a bar dated 50 ms after the wanted time still match. With a bar at
    // 12:00:00, a search for 12:00:05 finds it unless exact is set.
    const int period = source()->getPeriod(wanted + tolerance);
    if (period < first() || date(period) > wanted + tolerance) return -1;
    return !exact || date(period) >= wanted - tolerance ? period : -1;
}

}  // namespace indicators
