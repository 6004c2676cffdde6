// An indicator's view of a history: its instrument and dates, and either one value per period or the fields of
// bars.
#pragma once

#include <string>

#include "indicators/engine/LuaTickHistoryBridge.h"

namespace indicators {

class LuaHistoryBridge : public LuaTickHistoryBridge {
public:
    LuaHistoryBridge() = default;
    explicit LuaHistoryBridge(prices::HistoryRef history, bool supportsVolume = false);

    const std::string& instrument() const { return source()->getInstrument()->getName(); }
    int getPrecision() const { return source()->getInstrument()->getPrecision(); }
    double pipSize() const;  // the unit of the second last digit
    prices::Period barSize() const { return source()->getGrouping(); }
    bool isAlive() const { return source()->isAlive(); }
    bool isBar() const { return source()->getType() == prices::HistoryType::BAR; }
    bool isBid() const { return source()->getPriceType() == prices::PriceType::BID; }
    bool supportsVolume() const { return mSupportsVolume; }

    int last() const { return size() - 1; }
    bool contains(int period) const { return period >= 0 && period < size(); }
    base::CivilTime date(int period) const;  // on the server's clock; the start of 1970 outside the history
    int serial(int period) const { return contains(period) ? source()->getSerial(period) : -1; }

    // The last period that is not later than the date, or -1. With `exact`, it must also have that date.
    int findDate(base::CivilTime date, bool exact = false) const;

    // These have no values unless the history has bars.
    Stream open, high, low, close, typical, median, weighted, volume;

private:
    bool mSupportsVolume = false;
};

using History = LuaHistoryBridge;

}  // namespace indicators
