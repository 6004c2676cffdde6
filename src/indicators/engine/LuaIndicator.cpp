/*
 * Keeps what one indicator declares about itself and makes instances from it. The declaration is
 * filled by init, which has to run before tags are read or instances created. A new instance
 * passes through the choice of usable values, the check of the source, construction and
 * preparation; a standard exception thrown on the way is returned as an error.
 */
#include "indicators/engine/LuaIndicator.h"

#include <utility>

#include "indicators/engine/CStyleFormat.h"
#include "indicators/engine/LuaIndicatorInstance.h"

namespace indicators {

void LuaIndicator::init() {
    // Emptied first, so that a repeated init does not add to the earlier declaration.
    mDeclaration = {};
    const LuaResourcesBridge resources(mId);
    LuaIndicatorBridge indicator(mDeclaration, resources);
    // This object only declares and is not attached to an instance; prepareInstance creates
    // another for each instance.
    mCreateImpl()->Init(indicator);
}

std::string LuaIndicator::getTag(std::string_view name) const {
    const auto found = mDeclaration.tags.find(name);
    return found == mDeclaration.tags.end() ? "" : found->second;
}

base::Result<IndicatorInstanceRef> LuaIndicator::createInstance(prices::HistoryRef source, BrelixHostRef host,
                                                                ParameterValueCollection values) {
    try {
        // Must be worked out before values is moved. The instance is constructed with the values
        // as given, but prepared with the usable ones.
        auto usable = mDeclaration.parameters.usableValues(values);
        return IndicatorInstanceRef(
            prepareInstance(std::move(source), std::move(host), std::move(values), std::move(usable)));
    } catch (const std::exception& error) {
        return base::Error{0, error.what()};
    }
}

std::shared_ptr<AIndicatorInstance> LuaIndicator::prepareInstance(prices::HistoryRef source, BrelixHostRef host,
                                                                  ParameterValueCollection values,
                                                                  ParameterValueCollection usableValues) {
    if (const auto error = checkSource(*this, source)) throw IndicatorError(error->text);
    // Calling shared_from_this requires that a shared pointer already owns this indicator.
    auto instance = std::make_shared<LuaIndicatorInstance>(shared_from_this(), std::move(source), std::move(host),
                                                           std::move(values), mCreateImpl(), mFinder);
    instance->prepare(std::move(usableValues));
    return instance;
}

std::optional<base::Error> checkSource(const IIndicator& indicator, const prices::HistoryRef& source) {
    const auto required = indicator.getRequiredSource();
    // A null source gets the same error as one of the wrong type.
    if (source && equals(required, source->getType())) return std::nullopt;
    const auto key = required == RequiredSource::BAR ? "R_error_needs_bars" : "R_error_needs_values";
    return base::Error{0, CStyleFormat::format(LuaResourcesBridge().text(key), {indicator.getName()})};
}

}  // namespace indicators
