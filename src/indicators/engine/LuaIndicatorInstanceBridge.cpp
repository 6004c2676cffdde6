/*
 * Gives an indicator access to the streams of another instance, taking the main one at
 * construction and finding others by id.
 */
#include "indicators/engine/LuaIndicatorInstanceBridge.h"

#include <utility>

namespace indicators {

// The instance must not be null. Without a main output, mData stays a default Stream.
LuaIndicatorInstanceBridge::LuaIndicatorInstanceBridge(std::shared_ptr<AIndicatorInstance> instance)
    : mInstance(std::move(instance)) {
    if (const auto output = mInstance->mainOutput()) mData = Stream(output);
}

// Searches in output order, so the first match wins.
Stream LuaIndicatorInstanceBridge::getStreamById(std::string_view id) const {
    for (int index = 0; index < mInstance->getOutputCount(); ++index)
        if (const auto output = mInstance->getOutput(index); output->getID() == id) return Stream(output);
    return {};
}

}  // namespace indicators
