// The profile of a standard indicator. It creates one object of the indicator's class per instance.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "indicators/contracts/IIndicator.h"
#include "indicators/engine/IndicatorImpl.h"
#include "indicators/engine/LuaIndicatorFactoryBridge.h"

namespace indicators {

class LuaIndicator final : public IIndicator {
public:
    using ImplFactory = IndicatorImplPtr (*)();

    LuaIndicator(std::string_view id, ImplFactory createImpl, ProfileFinder finder)
        : mId(id), mCreateImpl(createImpl), mFinder(finder) {}

    void init();  // runs the indicator's declaration, in the current language

    IndicatorType getType() const override { return mDeclaration.type; }
    std::string getName() const override { return mId; }
    std::string getFullName() const override { return mDeclaration.fullName; }
    std::string getDescription() const override { return mDeclaration.description; }
    RequiredSource getRequiredSource() const override { return mDeclaration.source; }
    ParameterMetaDataCollection& getParameters() override { return mDeclaration.parameters; }
    std::string getTag(std::string_view name) const override;

    base::Result<IndicatorInstanceRef> createInstance(prices::HistoryRef source, BrelixHostRef host,
                                                      ParameterValueCollection values) override;

    // The same, but it throws, and the indicator computes with `usableValues` as they are.
    std::shared_ptr<AIndicatorInstance> prepareInstance(prices::HistoryRef source, BrelixHostRef host,
                                                        ParameterValueCollection values,
                                                        ParameterValueCollection usableValues);

private:
    std::string mId;
    ImplFactory mCreateImpl;
    ProfileFinder mFinder;
    LuaIndicatorBridge::Declaration mDeclaration;
};

// The error for a source that is not of the required kind, or none.
std::optional<base::Error> checkSource(const IIndicator& indicator, const prices::HistoryRef& source);

}  // namespace indicators
