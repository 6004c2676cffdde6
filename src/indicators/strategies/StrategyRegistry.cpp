#include "indicators/strategies/StrategyRegistry.h"

#include <algorithm>
#include <utility>

#include "base/AsciiCase.h"
#include "base/Context.h"
#include "indicators/strategies/LuaStrategy.h"
#include "indicators/strategies/Strategies.h"

namespace indicators {

StrategyRegistry& StrategyRegistry::getInst() { return base::Context::current().get<StrategyRegistry>(); }

StrategyRegistry::StrategyRegistry() {
    constexpr std::pair<std::string_view, LuaStrategy::ImplFactory> standardStrategies[]{
        {"CCI", strategies::createCCI},     {"KEYREV", strategies::createKEYREV},
        {"MACD", strategies::createMACD},   {"MACROSS", strategies::createMACROSS},
        {"PIVOT", strategies::createPIVOT}, {"RSI", strategies::createRSI},
        {"STOCH", strategies::createSTOCH},
    };
    for (const auto& [id, create] : standardStrategies)
        mStrategies.push_back(std::make_shared<LuaStrategy>(id, create));
}

StrategyRef StrategyRegistry::getStrategy(int index) const {
    return index >= 0 && index < length() ? mStrategies[index] : nullptr;
}

StrategyRef StrategyRegistry::findStrategy(std::string_view id) const {
    const auto found = std::ranges::find(mStrategies, id, &IStrategy::id);
    return found == mStrategies.end() ? nullptr : *found;
}

StrategyRef StrategyRegistry::findStrategyIgnoringCase(std::string_view id) const {
    return findStrategy(base::toUpper(id));
}

}  // namespace indicators
