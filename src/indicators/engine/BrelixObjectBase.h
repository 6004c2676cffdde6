// What the code of indicators and of strategies has in common: its parameter values, its texts and its checks.
#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "indicators/IndicatorError.h"
#include "indicators/engine/LuaParametersBridge.h"
#include "indicators/engine/LuaResourcesBridge.h"

namespace indicators {

class BrelixObjectBase {
public:
    virtual ~BrelixObjectBase() = default;

protected:
    void setServices(LuaResourcesBridge resources, LuaParametersBridge parameters) {
        mResources = std::move(resources);
        mParameters = std::move(parameters);
    }

    const LuaParametersBridge& parameters() const { return mParameters; }
    std::string text(std::string_view key) const { return mResources.text(key); }

    // Ends the preparation unless the condition holds. The message is a key or a fixed text.
    void require(bool condition, std::string_view message) const {
        if (!condition) throw IndicatorError(text(message));
    }

private:
    LuaResourcesBridge mResources;
    LuaParametersBridge mParameters;
};

}  // namespace indicators
