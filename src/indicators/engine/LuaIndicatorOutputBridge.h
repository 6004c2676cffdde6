// An indicator's view of one of its own streams: it is read like any stream, and written.
#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "indicators/engine/LuaTickHistoryBridge.h"
#include "indicators/engine/PeriodRange.h"
#include "indicators/outputs/IndicatorOutput.h"

namespace indicators {

class LuaIndicatorOutputBridge : public LuaTickHistoryBridge {
public:
    LuaIndicatorOutputBridge() = default;  // stands for a hidden line: `set` does nothing
    explicit LuaIndicatorOutputBridge(std::shared_ptr<IndicatorOutput> output)
        : LuaTickHistoryBridge(output), mOutput(std::move(output)) {}

    const std::shared_ptr<IndicatorOutput>& output() const { return mOutput; }
    IndicatorOutput* operator->() const { return mOutput.get(); }

    // A value that is not finite leaves the period without data. Periods outside the stream are ignored.
    void set(int period, double value) {
        if (mOutput) mOutput->setTick(period, value);
    }

    // Writes the straight line between two points. Nothing is written unless `from` is before `to`.
    void drawLine(int from, double fromValue, int to, double toValue, std::optional<base::Colour> color = {});
    void erase(PeriodRange range);

    // Colours the period by the change of its value; without a change it looks like the period before.
    void colorByChange(int period, base::Colour rising, base::Colour falling);

private:
    std::shared_ptr<IndicatorOutput> mOutput;
};

using Output = LuaIndicatorOutputBridge;

}  // namespace indicators
