// The list of the standard indicators, in the order of the registry.
#pragma once

#include <span>
#include <string_view>

#include "indicators/engine/LuaIndicator.h"

namespace indicators {

struct StandardIndicatorFactory {
    struct Entry {
        std::string_view id;
        LuaIndicator::ImplFactory create;
    };

    static std::span<const Entry> indicators();
    static const Entry* findIndicator(std::string_view id);  // in any letter case; null for an unknown id
};

}  // namespace indicators
