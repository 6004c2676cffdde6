/*
 * Builds a strategy's profile by running its declaration once, and creates instances from it. The
 * constructor reads the texts and lets a short-lived implementation fill in the parameters and
 * tags. Running instances get implementations of their own.
 */
#include "indicators/strategies/LuaStrategy.h"

#include <utility>

#include "indicators/strategies/LuaStrategyInstance.h"

namespace indicators {

LuaStrategy::LuaStrategy(std::string_view id, ImplFactory createImpl) : mId(id), mCreateImpl(createImpl) {
    const LuaResourcesBridge resources(StrategyImpl::localizationId(id));
    mName = resources.text("R_Name");
    mDescription = resources.text("R_Description");
    LuaStrategyBridge declaration{{mParameters, resources}, mTags};
    // The implementation is destroyed at the end of this statement, so nothing may keep hold of
    // it.
    mCreateImpl()->Init(declaration);
}

std::optional<std::string> LuaStrategy::getTag(std::string_view name) const {
    const auto found = mTags.find(name);
    return found == mTags.end() ? std::nullopt : std::optional(found->second);
}

base::Result<std::shared_ptr<IStrategyInstance>> LuaStrategy::createInstance(
    prices::InstrumentRef instrument, BrelixHostRef host, IStrategyTerminal& terminal,
    ParameterValueCollection values) const {
    std::shared_ptr<IStrategyInstance> instance =
        std::make_shared<LuaStrategyInstance>(shared_from_this(), std::move(host), terminal);
    // The first edit does the whole preparation. If it fails, the new instance is dropped and the
    // caller gets the error.
    if (const auto edited = instance->edit(std::move(instrument), std::move(values)); !edited)
        return edited.error();
    return instance;
}

}  // namespace indicators
