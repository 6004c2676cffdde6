#include "mobile/chart/indicators/pages/IndicatorSourceOption.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace mobile {

namespace {

using chart::IndicatorDataSourceConfig;
using indicators::IIndicatorInstance;
using indicators::RequiredSource;

struct BarField {
    std::string_view id, textId;
};

constexpr BarField barFields[] = {
    {prices::HistoryInfo::SOURCE_OPEN, config::ViewResourceId::BrelixHistoryOpen},
    {prices::HistoryInfo::SOURCE_CLOSE, config::ViewResourceId::BrelixHistoryClose},
    {prices::HistoryInfo::SOURCE_HIGH, config::ViewResourceId::BrelixHistoryHigh},
    {prices::HistoryInfo::SOURCE_LOW, config::ViewResourceId::BrelixHistoryLow},
    {prices::HistoryInfo::SOURCE_VOLUME, config::ViewResourceId::BrelixHistoryVolume},
    {prices::HistoryInfo::SOURCE_TYPICAL, config::ViewResourceId::BrelixHistoryTypical},
    {prices::HistoryInfo::SOURCE_MEDIAN, config::ViewResourceId::BrelixHistoryMedian},
    {prices::HistoryInfo::SOURCE_WEIGHTED, config::ViewResourceId::BrelixHistoryWeighted},
};

// The bars as a whole, or each of their fields. The owner is null for the chart's prices.
void addBarOptions(std::vector<IndicatorSourceOption>& options, RequiredSource required,
                   const prices::IHistory& bars, const IIndicatorInstance* owner) {
    if (required == RequiredSource::BAR) {
        options.push_back({bars.getShortName(), IndicatorDataSourceConfig::create(bars.info(), owner)});
        return;
    }
    for (const auto& field : barFields) {
        if (owner && field.id == prices::HistoryInfo::SOURCE_VOLUME) continue;  // an indicator's candles have none
        const auto info = indicators::HistoryTickWrapper::createWrapperInfo(bars, field.id);
        options.push_back({base::localizedText(field.textId, {bars.getShortName()}),
                           IndicatorDataSourceConfig::create(*info, owner)});
    }
}

void addOutputOptions(std::vector<IndicatorSourceOption>& options, const IIndicatorInstance& instance) {
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        const auto output = instance.getOutput(i);
        if (!output->isInGroup())
            options.push_back({output->getName(), IndicatorDataSourceConfig::create(output->info(), &instance)});
    }
}

}  // namespace

std::vector<IndicatorSourceOption> IndicatorSourceOption::list(
    RequiredSource required, const prices::IHistory& chartHistory,
    const std::vector<indicators::IndicatorInstanceRef>& instances) {
    std::vector<IndicatorSourceOption> options;
    addBarOptions(options, required, chartHistory, nullptr);
    for (const auto& instance : instances) {
        for (const auto& group : instance->groups()) {
            if (const auto* candles = dynamic_cast<const indicators::IndicatorOutputGroupCandle*>(group.get()))
                addBarOptions(options, required, *candles, instance.get());
        }
        if (required == RequiredSource::TICK) addOutputOptions(options, *instance);
    }
    return options;
}

}  // namespace mobile
