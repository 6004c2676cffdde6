/*
 * Sets up a stream's view of a price history, with a shortcut to the raw ticks where the history
 * offers them.
 */
#include "indicators/engine/LuaTickHistoryBridge.h"

#include <utility>

#include "prices/history/IHistoryTickRaw.h"

namespace indicators {

// The source must not be null. It has been moved from by the time mFirst is set, hence the read
// through mSource.
LuaTickHistoryBridge::LuaTickHistoryBridge(prices::HistoryRef source)
    : mSource(std::move(source)), mFirst(mSource->getFirstAvailable()) {
    // The pointer leads into the history, which mSource keeps alive.
    if (const auto* raw = dynamic_cast<const prices::IHistoryTickRaw*>(mSource.get()))
        mValues = &raw->getTicksRaw();
}

}  // namespace indicators
