// A running standard indicator: the instance that owns the indicator's object and its host services.
#pragma once

#include "indicators/engine/AIndicatorInstance.h"
#include "indicators/engine/IndicatorImpl.h"
#include "indicators/engine/LuaIndicatorFactoryBridge.h"
#include "indicators/engine/LuaIndicatorHostBridge.h"

namespace indicators {

class LuaIndicatorInstance final : public AIndicatorInstance {
public:
    LuaIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, BrelixHostRef host,
                         ParameterValueCollection values, IndicatorImplPtr impl, ProfileFinder finder);

    void prepare(ParameterValueCollection usableValues);  // once, after construction; may throw
    void release() override;

    LuaIndicatorHostBridge& hostServices() { return mHostServices; }
    const LuaIndicatorFactoryBridge& indicators() const { return mIndicators; }

private:
    void updatePeriod(int period) override { mImpl->Update(period); }

    IndicatorImplPtr mImpl;
    LuaIndicatorFactoryBridge mIndicators;
    LuaIndicatorHostBridge mHostServices;
};

}  // namespace indicators
