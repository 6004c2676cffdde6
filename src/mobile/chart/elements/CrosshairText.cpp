/*
 * Builds the label text for one bar: a first line with its time and the price at the crosshair,
 * then the bar's own prices. Candles give open, high, low and close, and a tick history gives its
 * single rate. The result is empty if the history has no data at the bar.
 */
#include "mobile/chart/elements/CrosshairText.h"

#include "base/LocalizedText.h"
#include "chart/control/ChartArea.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "config/texts/ViewResourceId.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"

namespace mobile {

std::string crosshairText(const chart::ChartArea& priceArea, int bar, double price) {
    const auto history = priceArea.history();
    if (!history || !history->hasData(bar)) return {};
    const auto& rates = *priceArea.getVRule()->tagLabelFormatter();
    const auto date = history->getDate(bar);
    const auto time =
        chart::ChartHorzRuleLabelFormatter(history, priceArea.dateConverter()).formatDate(date, date, true);
    const auto firstLine = time.fullString + " " + rates.format(price) + "\n";

    // The candles come from the visible output, which may differ from the history checked above,
    // so they need their own check for data.
    if (const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(priceArea.visibleHistoryOutput())) {
        if (!bars->hasData(bar)) return firstLine;  // an indicator's candles may begin later than the prices
        return base::localizedText(config::ViewResourceId::LbCrosshairText,
                                   {firstLine, rates.format(bars->getOpen(bar)), rates.format(bars->getHigh(bar)),
                                    rates.format(bars->getLow(bar)), rates.format(bars->getClose(bar))});
    }
    const auto ticks = std::dynamic_pointer_cast<prices::IHistoryTick>(history);
    // A history that is neither candles nor ticks gives an empty text, without even the first
    // line.
    return ticks ? firstLine + rates.format(ticks->getTick(bar)) : std::string();
}

}  // namespace mobile
