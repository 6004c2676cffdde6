// An indicator's view of a stream with one value per period. It is cheap to copy and always shows the current
// values.
#pragma once

#include <string>

#include "indicators/outputs/Slot.h"
#include "prices/history/Column.h"
#include "prices/history/IHistory.h"

namespace indicators {

class LuaTickHistoryBridge {
public:
    LuaTickHistoryBridge() = default;  // has no values, and is false
    explicit LuaTickHistoryBridge(prices::HistoryRef source);

    explicit operator bool() const { return mSource != nullptr; }
    const prices::HistoryRef& source() const { return mSource; }
    const prices::RawValues& getRaw() const { return *mValues; }  // empty for a bar history

    int first() const { return mFirst; }  // the first period with a value
    int size() const { return mSource ? mSource->getLength() : 0; }
    std::string name() const { return mSource->getShortName(); }

    // A period that was never written reads as 0, one outside the stream as not-a-number.
    double operator[](int period) const { return holds(period) ? mValues->data()[period] : notANumber; }
    bool hasData(int period) const { return holds(period) && slot::hasData(mValues->data()[period]); }

private:
    bool holds(int period) const { return static_cast<unsigned>(period) < static_cast<unsigned>(mValues->size()); }

    prices::HistoryRef mSource;
    const prices::RawValues* mValues = &prices::noRawValues;
    int mFirst = 0;
};

using Stream = LuaTickHistoryBridge;

}  // namespace indicators
