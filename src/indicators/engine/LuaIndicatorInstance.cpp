/*
 * Ties the indicator's object to the instance that runs it. Construction wires the object to its
 * host services, prepare then attaches it and lets it set itself up, and release shuts the
 * services down before the base.
 */
#include "indicators/engine/LuaIndicatorInstance.h"

#include <functional>
#include <utility>

namespace indicators {

// The handler holds a raw pointer to the object, so mImpl must stay declared before mHostServices:
// it is then set first and destroyed last. The host is copied into the base and only moved
// afterwards.
LuaIndicatorInstance::LuaIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, BrelixHostRef host,
                                           ParameterValueCollection values, IndicatorImplPtr impl,
                                           ProfileFinder finder)
    : AIndicatorInstance(std::move(indicator), std::move(source), host, std::move(values)),
      mImpl(std::move(impl)),
      mIndicators(finder, std::move(host)),
      mHostServices(*this, std::bind_front(&IndicatorImpl::AsyncOperationFinished, mImpl.get())) {}

void LuaIndicatorInstance::prepare(ParameterValueCollection usableValues) {
    // Attached first, so that Prepare can already use the instance and the values.
    mImpl->attach(*this, std::move(usableValues));
    mImpl->Prepare();
}

void LuaIndicatorInstance::release() {
    mHostServices.release();
    AIndicatorInstance::release();
}

}  // namespace indicators
