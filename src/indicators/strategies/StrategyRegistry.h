// The standard strategies, in a fixed order. Their texts are in the language of the registry's first use.
#pragma once

#include <string_view>
#include <vector>

#include "indicators/strategies/IStrategy.h"

namespace indicators {

class StrategyRegistry {
public:
    static StrategyRegistry& getInst();

    StrategyRegistry();  // use `getInst`

    int length() const { return static_cast<int>(mStrategies.size()); }
    StrategyRef getStrategy(int index) const;             // null outside the list
    StrategyRef findStrategy(std::string_view id) const;  // case-sensitive; null for an unknown id
    StrategyRef findStrategyIgnoringCase(std::string_view id) const;

private:
    std::vector<StrategyRef> mStrategies;
};

}  // namespace indicators
