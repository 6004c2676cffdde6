/*
 * Gives the standard indicators their hold on the instance that runs them: settings go in, and
 * streams and nested indicators come back as handles. A call to attach has to come first, because
 * the other methods rely on the instance, the source or the parameters that it stores. While an
 * indicator prepares itself, name has to precede addStream, since a stream takes the instance's
 * name as it stands at that moment.
 */
#include "indicators/engine/IndicatorImpl.h"

#include <algorithm>

#include "indicators/engine/LuaIndicatorInstance.h"

namespace indicators {

void IndicatorImpl::attach(LuaIndicatorInstance& instance, ParameterValueCollection values) {
    mInstance = &instance;
    setServices(LuaResourcesBridge(instance.getIndicator()->getName()), LuaParametersBridge(std::move(values)));
    const bool isPriceBars = instance.source()->info() == prices::HistoryInfo::BAR;
    // Volume needs both bars and a host that supports it; for a source of single values the host
    // is not asked.
    mSource = History(instance.source(), isPriceBars && instance.host()->isVolumeSupported());
}

AIndicatorInstance& IndicatorImpl::instance() const { return *mInstance; }

LuaIndicatorHostBridge& IndicatorImpl::host() const { return mInstance->hostServices(); }

// The separator goes before each value, so it also divides the source from the first one: ", "
// with 12 and 26 gives "ID(source, 12, 26)".
void IndicatorImpl::name(std::string_view separator, std::initializer_list<base::Value> values) {
    std::string result = mInstance->getIndicator()->getName() + "(" + mSource.name();
    for (const auto& value : values) result.append(separator).append(value.toText());
    mInstance->setName(result + ")");
}

Output IndicatorImpl::addStream(const StreamSettings& settings) {
    const LineLook look = parameters().getLook(settings.line);
    Output output(
        mInstance->addIndicatorOutput({.id = std::string(settings.id),
                                       .name = mInstance->getName() + std::string(settings.suffix),
                                       .label = std::string(settings.label.empty() ? settings.id : settings.label),
                                       .color = look.color,
                                       .type = settings.type,
                                       .first = std::max(settings.first, 0),
                                       .extent = settings.extent},
                                      settings.position));
    output->setWidth(look.width);
    output->setStyle(look.style);
    if (settings.precision) output->setPrecision(*settings.precision);
    if (!settings.mayStayEmpty) output->markUsed();
    return output;
}

Output IndicatorImpl::addInternalStream(int first, int extent) {
    return Output(mInstance->addInternalStream(first, extent));
}

bool IndicatorImpl::isRegistered(std::string_view id) const {
    return mInstance->indicators().findIndicator(id) != nullptr;
}

Nested IndicatorImpl::create(std::string_view id, const Stream& source, std::initializer_list<base::Value> values) {
    auto nested = mInstance->indicators().create(id, source, values);
    // The instance must get the nested indicator before the next line moves the pointer into the
    // handle.
    mInstance->addNested(nested);
    return Nested(std::move(nested));
}

IndicatorImpl::Levels IndicatorImpl::readLevels(const LevelParameters& levels) const {
    const Levels result{parameters().getInteger("overbought"), parameters().getInteger("oversold"),
                        parameters().getLook(levels.line())};
    // Equal levels are refused too: 30 and 70 pass, 50 and 50 throw.
    require(result.oversold < result.overbought, "R_error_bought_bigger_sold");
    return result;
}

int IndicatorImpl::pricePrecision() const { return std::max(2, mSource.getPrecision()); }

}  // namespace indicators
