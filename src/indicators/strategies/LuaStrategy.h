// The profile of a strategy whose code is a StrategyImpl.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "indicators/strategies/IStrategy.h"
#include "indicators/strategies/StrategyImpl.h"

namespace indicators {

// An instance receives a shared pointer to its profile through shared_from_this. The profile must
// therefore already be owned by a shared_ptr when createInstance is called; otherwise
// std::bad_weak_ptr is thrown.
class LuaStrategy final : public IStrategy, public std::enable_shared_from_this<LuaStrategy> {
public:
    using ImplFactory = StrategyImplPtr (*)();

    // Texts are read here once and stored, so a later change of language does not alter this
    // profile.
    LuaStrategy(std::string_view id, ImplFactory createImpl);  // runs the declaration, in the current language

    const std::string& id() const override { return mId; }
    const std::string& name() const override { return mName; }
    const std::string& description() const override { return mDescription; }
    std::optional<std::string> getTag(std::string_view name) const override;
    const ParameterMetaDataCollection& parameters() const override { return mParameters; }
    base::Result<std::shared_ptr<IStrategyInstance>> createInstance(prices::InstrumentRef instrument,
                                                                    BrelixHostRef host, IStrategyTerminal& terminal,
                                                                    ParameterValueCollection values) const override;

    // A new implementation at each call, so that runs share no state. LuaStrategyInstance asks for
    // one whenever it prepares settings.
    StrategyImplPtr createImpl() const { return mCreateImpl(); }

private:
    std::string mId;
    ImplFactory mCreateImpl;
    std::string mName;
    std::string mDescription;
    ParameterMetaDataCollection mParameters;
    // The transparent comparator lets getTag search with a string_view without building a string.
    std::map<std::string, std::string, std::less<>> mTags;
};

}  // namespace indicators
