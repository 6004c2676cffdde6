// Receives the declaration of a strategy: its tags and parameters.
#pragma once

#include <map>
#include <string>

#include "indicators/engine/LuaParametersMetaDataBridge.h"

namespace indicators {

struct LuaStrategyBridge {
    LuaParametersMetaDataBridge parameters;
    std::map<std::string, std::string, std::less<>>& tags;
};

}  // namespace indicators
