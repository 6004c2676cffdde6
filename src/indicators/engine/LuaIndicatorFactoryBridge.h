// Creates the indicators that another indicator or a strategy computes with.
#pragma once

#include <initializer_list>
#include <memory>
#include <string_view>
#include <utility>

#include "base/Value.h"
#include "indicators/engine/AIndicatorInstance.h"
#include "indicators/engine/LuaTickHistoryBridge.h"

namespace indicators {

// Finds a profile in the current registry, which this level may not include.
using ProfileFinder = IndicatorRef (*)(std::string_view id);

base::Error unknownIndicatorError(std::string_view id);

class LuaIndicatorFactoryBridge {
public:
    LuaIndicatorFactoryBridge(ProfileFinder finder, BrelixHostRef host) : mFinder(finder), mHost(std::move(host)) {}

    IndicatorRef findIndicator(std::string_view id) const { return mFinder(id); }

    // The values fill the parameters in the order of their declaration and may lie outside the declared bounds.
    // Throws an IndicatorError when there is no such standard indicator or it cannot run on that source.
    std::shared_ptr<AIndicatorInstance> create(std::string_view id, const Stream& source,
                                               std::initializer_list<base::Value> values) const;

private:
    ProfileFinder mFinder;
    BrelixHostRef mHost;
};

}  // namespace indicators
