#include "chart/control/LegendText.h"

#include <algorithm>
#include <cmath>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/IPeriodConverter.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "chart/options/ChartViewSettings.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "chart/series/SeriesLooks.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

namespace {
using Entry = ChartLegend::Entry;

base::Colour legendColorOf(const ChartSeries& series) {
    if (const auto* bars = dynamic_cast<const BarChartSeries*>(&series)) return bars->color;
    if (const auto* line = dynamic_cast<const LineChartSeries*>(&series)) return line->color;
    if (const auto* dots = dynamic_cast<const DotChartSeries*>(&series)) return dots->color;
    if (const auto* candles = dynamic_cast<const CandleChartSeriesBase*>(&series)) return candles->ascendingColor;
    if (const auto* lines = dynamic_cast<const OHLCLineChartSeries*>(&series)) return lines->closeColor;
    return 0;
}

Entry volumeEntry(const ChartArea& area) {
    const auto history = area.history();
    const auto* volumes = dynamic_cast<const prices::IHistoryTick*>(history.get());
    const int last = history->getLength() - 1;
    const bool known = volumes && history->getPriceType() != prices::PriceType::BOTH && history->hasData(last);
    const auto volume = base::toText(known ? std::trunc(volumes->getTick(last)) : 0.0);
    const auto series = std::ranges::find(*area.series(), history, &ChartSeries::history);
    return {{ChartsBundle::text(ChartsCommonResourceId::StrVolumeAreaLabel,
                                {history->getInstrument()->getName(), volume}),
             series == area.series()->end() ? 0 : legendColorOf(**series)}};
}

std::string nameWithStatus(const IndicatorElement& element) {
    const auto& instance = *element.instance();
    std::string name = element.getName();
    if (instance.isLoading()) name = ChartsBundle::text(ChartsCommonResourceId::StrIndicatorSourceLoading, {name});
    return instance.status().empty() ? name : name + "(" + instance.status() + ")";
}

// "label: value ", with the value of the highlighted bar or else of the newest one, also where the output is drawn
// ahead of it. A bar without data has no value.
void appendOutput(Entry& entry, std::string label, const indicators::IIndicatorOutput& output, int newest,
                  int highlighted, base::Colour highlightColor) {
    const bool isHighlighted = highlighted >= 0;
    const int period =
        isHighlighted && highlighted < output.getLength() ? highlighted : std::min(newest, output.getLength() - 1);
    if (!output.hasData(period)) return entry.push_back({std::move(label) + " ", output.getColor()});

    const auto value = base::Convertor::toPriceString(output.getTick(period), output.getPrecision()) + " ";
    entry.push_back({std::move(label) + ": ", output.getColor()});
    if (isHighlighted)
        entry.push_back({value, highlightColor});
    else
        entry.back().text += value;
}

base::Colour firstColorParameter(const indicators::IIndicatorInstance& instance, base::Colour otherwise) {
    for (const auto& parameter : instance.getParameters()) {
        if (parameter.getType() == indicators::ParameterType::COLOR) return parameter.getColor();
    }
    return otherwise;
}

Entry indicatorEntry(const IndicatorElement& element, const ChartViewSettings& settings, base::Colour plainColor) {
    const auto& instance = *element.instance();
    const std::string name = nameWithStatus(element);
    std::vector<indicators::IndicatorOutputRef> outputs;
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        if (!instance.getOutput(i)->isEmpty()) outputs.push_back(instance.getOutput(i));
    }
    const int highlighted =
        settings.highlightedPeriod < 0 ? -1 : element.periodConverter()->convertPeriod(settings.highlightedPeriod);

    Entry entry;
    const auto labelled = [&](const std::string& label) { return entry.empty() ? name + " - " + label : label; };
    for (const auto& output : outputs) {
        appendOutput(entry, outputs.size() == 1 ? name : labelled(output->getLabel()), *output,
                     instance.source()->getLength() - 1, highlighted, settings.highlightColor);
    }
    for (int i = 0; i < instance.getTextOutputCount(); ++i) {
        const auto output = instance.getTextOutput(i);
        if (!output->isEmpty()) entry.push_back({labelled(output->getLabel()) + " ", output->getColor()});
    }
    if (entry.empty()) entry.push_back({name, firstColorParameter(instance, plainColor)});
    return entry;
}

// Candles show their values themselves. Those that replace the price bars are named like the instrument was.
Entry candleEntry(const IndicatorElement& element, const ChartCanvas& canvas, base::Colour plainColor) {
    if (element.instance() == canvas.candleIndicator()) return {{element.getName(), plainColor}};
    const auto side = element.instance()->source()->getPriceType();
    return {{element.getName(), PriceChartSeriesFactory::getPriceLineColor(side)}};
}
}  // namespace

std::vector<ChartLegend::Entry> composeLegend(const ChartCanvas& canvas, base::Colour plainColor) {
    const auto& area = canvas.area();
    const auto& settings = canvas.viewSettings();
    std::vector<Entry> entries;
    if (settings.showInstrumentLabel && area.series()) {
        if (area.isVolume())
            entries.push_back(volumeEntry(area));
        else if (area.isMainPriceHistory() && (settings.priceAreaLabel || canvas.isPriceHistoryVisible()))
            entries.push_back({{settings.priceAreaLabel.value_or(area.history()->getName()), plainColor}});
    }
    if (!settings.showLabel) return entries;
    for (const auto& element : area.indicatorElements()) {
        if (!element->showLegend() || !element->isVisible()) continue;
        const bool drawsCandles =
            area.areaType() == ChartAreaType::Price && ChartCanvas::candleGroupOf(*element->instance());
        entries.push_back(drawsCandles ? candleEntry(*element, canvas, plainColor)
                                       : indicatorEntry(*element, settings, plainColor));
    }
    for (const auto& overlay : area.overlayElements()) {
        if (overlay->settings().showLegend && overlay->visible())
            entries.push_back(
                {{overlay->description(), overlay->settings().getLineColor(canvas.control()->getChartMode())}});
    }
    return entries;
}

}  // namespace chart
