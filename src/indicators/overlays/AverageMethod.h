// The twenty averaging methods of the AVERAGES indicator.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "indicators/engine/Declarations.h"
#include "indicators/engine/LuaIndicatorInstanceBridge.h"
#include "indicators/engine/LuaIndicatorOutputBridge.h"

namespace indicators::overlays {

struct AverageMethod {
    int warmUp = 0;  // the average starts that many periods after its source
    // The average at a period, given its own earlier values.
    std::function<double(const Stream& average, int p)> value;
    // Where a method has one: fills its scratch streams, at every period of the source and before `value`.
    std::function<void(int p)> prepare;
};

// What a method needs from its indicator while it is created.
class AverageServices {
public:
    virtual Output addScratchStream() = 0;
    virtual Nested nest(std::string_view id, int periods) = 0;  // another indicator on the same source
    virtual void check(bool condition, std::string_view message) const = 0;

protected:
    ~AverageServices() = default;
};

std::vector<Alternative> averageMethodChoices();

// Throws an IndicatorError for an unknown name, and for a period count that the method cannot work with.
AverageMethod createAverageMethod(std::string_view name, AverageServices& services, const Stream& source,
                                  int periods);

}  // namespace indicators::overlays
