// An indicator's view of another indicator that it computes with.
#pragma once

#include <memory>
#include <string_view>

#include "indicators/engine/AIndicatorInstance.h"
#include "indicators/engine/LuaTickHistoryBridge.h"

namespace indicators {

class LuaIndicatorInstanceBridge {
public:
    LuaIndicatorInstanceBridge() = default;
    explicit LuaIndicatorInstanceBridge(std::shared_ptr<AIndicatorInstance> instance);

    AIndicatorInstance& instance() const { return *mInstance; }

    const Stream& data() const { return mData; }  // the main stream: the one that was added first
    int first() const { return mData.first(); }
    Stream getStreamById(std::string_view id) const;  // false when there is none

    // Computes the period. Its source must have its value there by now.
    void update(int period) { mInstance->computeThrough(period); }
    // The same, returning the value of the main stream.
    double compute(int period) {
        update(period);
        return mData[period];
    }

private:
    std::shared_ptr<AIndicatorInstance> mInstance;
    Stream mData;
};

using Nested = LuaIndicatorInstanceBridge;

}  // namespace indicators
