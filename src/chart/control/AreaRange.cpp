#include "chart/control/AreaRange.h"

#include "chart/control/ChartArea.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/PriceOverlayElement.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/frames/IPeriodConverter.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

namespace {
void includeHistory(AreaRange& range, const prices::IHistory& history, int first, int end) {
    range.include(history.getIntervalMinimum(first, end));
    range.include(history.getIntervalMaximum(first, end));
}

AreaRange rangeOfOutputs(const IndicatorElement& element, AreaRange::Bars bars) {
    const auto periods = element.periodConverter();
    const int first = std::max(0, periods->convertPeriod(bars.first, false));
    const int converted = periods->convertPeriod(bars.end, false);
    const int end = converted < 0 && bars.end > 0 ? std::numeric_limits<int>::max() : converted;

    AreaRange range;
    const auto& instance = *element.instance();
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        const auto output = instance.getOutput(i);
        includeHistory(range, *output, first, std::min(end, output->getLength()));
    }
    for (int i = 0; i < instance.getTextOutputCount(); ++i) {
        const auto output = instance.getTextOutput(i);
        for (int period = first; period < std::min(end, output->getLength()); ++period) {
            if (output->hasData(period)) range.include(output->getPeriodPrice(period));
        }
    }
    return range;
}

void includeDrawnLines(AreaRange& range, const indicators::IIndicatorInstance& instance) {
    for (const auto& drawn : instance.elements()) {
        if (const auto* line = dynamic_cast<const indicators::IIndicatorLine*>(drawn.get())) {
            range.include(line->fromLevel());
            range.include(line->toLevel());
        } else if (const auto* level = dynamic_cast<const indicators::IIndicatorLevelLine*>(drawn.get())) {
            range.include(level->level());
        }
    }
}

// The values of an overlay's instrument are drawn on a scale of their own.
void includeConverted(AreaRange& range, const AreaRange& values, const prices::IHistory& source,
                      const ChartArea& area) {
    const auto& rates = area.getCanvas().overlayConverterRegistry()->getRateConverter(*source.getInstrument());
    range.include(rates.convertOverlayToMain(values.min));
    range.include(rates.convertOverlayToMain(values.max));
}

void includeOverlay(AreaRange& range, const PriceOverlayElement& overlay, const ChartArea& area,
                    AreaRange::Bars bars) {
    if (!overlay.settings().showInPriceArea) return;
    AreaRange values;
    includeHistory(values, *overlay.createPriceAreaOutput(), bars.first, bars.end);
    if (values.found()) includeConverted(range, values, *overlay.history(), area);
    range.precision = -1;
}

// Its lines count only when it has no values in view.
void includeIndicator(AreaRange& range, const IndicatorElement& element, const ChartArea& area,
                      AreaRange::Bars bars) {
    if (const auto values = rangeOfOutputs(element, bars); values.found()) {
        includeConverted(range, values, *element.instance()->source(), area);
        return;
    }
    includeDrawnLines(range, *element.instance());
    range.precision = area.history()->getInstrument()->getPrecision();
}
}  // namespace

AreaRange AreaRange::of(const ChartArea& area, bool includeIndicators, Bars bars) {
    AreaRange range;
    if (!area.series()) return range;
    if (area.showsOwnHistory()) {
        for (const auto& series : *area.series()) {
            if (!series->isOverlay) includeHistory(range, *series->history, bars.first, bars.end);
        }
    }
    if (includeIndicators || area.areaType() != ChartAreaType::Price) {
        for (const auto& indicator : area.indicatorElements()) {
            if (indicator->isVisible()) includeIndicator(range, *indicator, area, bars);
        }
    }
    for (const auto& overlay : area.overlayElements()) includeOverlay(range, *overlay, area, bars);
    return range;
}

}  // namespace chart
