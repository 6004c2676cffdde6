#include "chart/elements/indicators/IndicatorConfig.h"

#include "chart/elements/IElementChart.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/indicators/ParametersUtils.h"
#include "chart/frames/PriceUtils.h"

namespace chart {

using prices::HistoryInfo;

IndicatorDataSourceConfig IndicatorDataSourceConfig::create(const HistoryInfo& info,
                                                            const indicators::IIndicatorInstance* sourceInstance) {
    IndicatorDataSourceConfig source{info};
    if (source.isIndicatorSource() && sourceInstance)
        source.indicator = IndicatorConfig::createFromInstance(*sourceInstance).clone();
    return source;
}

std::optional<IndicatorDataSourceConfig> IndicatorDataSourceConfig::createDefault(
    const prices::IHistory& history, const indicators::IIndicator& indicator) {
    const bool hasBars = history.info().sourceId() == HistoryInfo::SOURCE_BAR;
    if (indicator.getRequiredSource() == indicators::RequiredSource::TICK)
        return IndicatorDataSourceConfig{hasBars ? HistoryInfo::CLOSE : history.info()};
    return hasBars ? std::optional(IndicatorDataSourceConfig{history.info()}) : std::nullopt;
}

bool IndicatorDataSourceConfig::compare(const IndicatorDataSourceConfig& other) const {
    return history == other.history && (!indicator || (other.indicator && indicator->compare(*other.indicator)));
}

IndicatorDataSourceConfig::Source IndicatorDataSourceConfig::getHistory(
    const prices::HistoryRef& chartHistory, const std::vector<indicators::IndicatorInstanceRef>& instances) const {
    if (!isIndicatorSource()) return {chartHistory ? PriceUtils::convertHistory(chartHistory, history) : nullptr};
    for (const auto& instance : instances) {
        if (indicator && instance->getIndicator()->getName() == history.sourceId() &&
            indicator->compare(IndicatorConfig::createFromInstance(*instance)))
            return {PriceUtils::lookupOutputHistory(*instance, history.sourceType(), history.sourceSubId()),
                    instance};
    }
    return {};
}

IndicatorConfig IndicatorConfig::createFromInstance(const indicators::IIndicatorInstance& instance) {
    return {.name = instance.getIndicator()->getName(),
            .displayName = instance.getName(),
            .parameters = instance.getParameters(),
            .dataSource =
                IndicatorDataSourceConfig::create(instance.source()->info(), instance.sourceIndicator().get()),
            .showLegend = false};
}

IndicatorConfig IndicatorConfig::createFromElement(const IndicatorElement& element) {
    auto config = createFromInstance(*element.instance());
    config.element = element.weak_from_this();
    config.showLegend = element.showLegend();
    config.showInBackground = element.showInBackground();
    // The height of the prices must not pass to an area of its own, which an edit of the source can bring.
    if (const auto* area = element.getArea(); area && !area->isPriceArea())
        config.areaHeight = area->elementChart().calcAreaPercentHeight(*area);
    if (const auto& original = element.config()) {
        config.sourceSymbol = original->sourceSymbol;
        if (!element.isVisible()) config.areaHeight = original->areaHeight;  // a hidden area has no height
    }
    return config;
}

bool IndicatorConfig::compare(const IndicatorConfig& other) const {
    return name == other.name && parameters && other.parameters && dataSource && other.dataSource &&
           ParametersUtils::isEqual(*parameters, *other.parameters) && dataSource->compare(*other.dataSource);
}

}  // namespace chart
