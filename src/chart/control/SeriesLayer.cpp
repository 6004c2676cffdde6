/*
 * Draws series and indicator groups into one shape and text outputs through a text painter, for
 * the bars given to `begin`. Each paint method picks the price and period converters that suit its
 * data and hands them on as a View. Every range first passes through `barsOf`, which moves it back
 * for outputs that end before the prices. `begin` clears the shape, so what a repaint should show
 * has to be painted after it.
 */
#include "chart/control/SeriesLayer.h"

#include <algorithm>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/IdenticalPeriodConverter.h"
#include "chart/frames/PriceUtils.h"
#include "chart/paint/GroupPainterFactory.h"
#include "chart/paint/PaintRange.h"
#include "chart/paint/PainterFactory.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace chart {

namespace {
// The candles of an indicator on an overlay take the place of that overlay, in its look.
std::shared_ptr<ChartSeries> createCandleSeries(
    const std::shared_ptr<indicators::IndicatorOutputGroupCandle>& candles, ChartControl& control) {
    // The oldest overlay of the instrument decides the look. Without one, the candles are drawn as
    // an indicator group in the chart's own mode.
    const auto overlay = control.overlayRegistry().getOverlay(candles->getInstrument()->getName());
    if (!overlay) return PriceChartSeriesFactory::createIndicatorCandleGroupSeries(candles, control.getChartMode());
    const auto look = overlay->look();
    // A line look gets the candles converted by the overlay's history type; any other look takes
    // the group as it is.
    return PriceChartSeriesFactory::createOverlaySeries(
        look, look.asLine ? PriceUtils::convertHistory(candles, overlay->settings().historyType) : candles,
        control.getChartMode());
}
}  // namespace

SeriesLayer::SeriesLayer(const ChartCanvas& canvas, std::unique_ptr<TextOutputPainter> textPainter)
    : mCanvas(canvas), mTextPainter(std::move(textPainter)) {
    mTextPainter->setOutputLayer(stage::make<stage::DisplayObject>());
}

void SeriesLayer::begin(int from, int to) {
    mFrom = from;
    mTo = to;
    mShape->graphics().clear();
    mTextPainter->beginPaint();
}

void SeriesLayer::paintPriceSeries() {
    if (!mCanvas.isPriceHistoryVisible()) return;
    const IdenticalPeriodConverter periods(mCanvas.history());
    const auto& converters = *mCanvas.overlayConverterRegistry();
    // Overlays are scaled by the converter of their own history, the other series by that of the
    // canvas, while all share the periods of the main history.
    for (const auto& series : *mCanvas.area().series())
        paint(*series,
              {series->isOverlay ? converters.getConverter(*series->history) : *mCanvas.converter(), periods});
}

void SeriesLayer::paintOverlay(const PriceOverlayElement& overlay) {
    if (!overlay.settings().showInPriceArea || overlay.hasSeries() || !overlay.visible()) return;
    const auto& output = overlay.createPriceAreaOutput();
    const auto series =
        PriceChartSeriesFactory::createOverlaySeries(overlay.look(), output, mCanvas.control()->getChartMode());
    // The View only refers to its converters. The temporary period converter lives until this call
    // returns, so the View must not be kept beyond it.
    paint(*series, {mCanvas.overlayConverterRegistry()->getConverter(*output),
                    IdenticalPeriodConverter(mCanvas.history()), overlay.selected()});
}

void SeriesLayer::paintIndicator(const IndicatorElement& element) {
    const auto& instance = *element.instance();
    // Held in a local because the View below refers to the converter through the whole method.
    const auto periods = element.periodConverter();
    const View view{mCanvas.overlayConverterRegistry()->getConverter(*instance.source()), *periods,
                    element.selected()};
    for (const auto& group : instance.groups()) paintGroup(group, view);
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        const auto output = instance.getOutput(i);
        // An output in a group is left to `paintGroup`, even where that finds no painter for the
        // group and draws nothing.
        if (!output->isInGroup())
            paint(*PriceChartSeriesFactory::createIndicatorSeries(output), view, output->getExtent());
    }
    for (int i = 0; i < instance.getTextOutputCount(); ++i) {
        const auto output = instance.getTextOutput(i);
        const auto [from, to] = barsOf(output->getExtent());
        mTextPainter->paint(*output, instance, view.converter, *periods, from, to, view.selected);
    }
}

void SeriesLayer::paintGroup(const std::shared_ptr<indicators::IndicatorOutputGroup>& group, const View& view) {
    if (const auto candles = std::dynamic_pointer_cast<indicators::IndicatorOutputGroupCandle>(group)) {
        const auto series = createCandleSeries(candles, *mCanvas.control());
        paint(*series, view, candles->openStream()->getExtent());
        // The series is made for this one paint and given back only once the painter has finished
        // with it.
        PriceChartSeriesFactory::releaseSeries(*series);
    } else if (const auto* painter = GroupPainterFactory::getPainter(*group)) {
        const auto [from, to] = barsOf(extentOf(*group));
        painter->paint(mShape->graphics(), *group, view.converter, view.periods, from, to, view.selected);
    }
}

void SeriesLayer::paint(const ChartSeries& series, const View& view, int extent) {
    const auto [from, to] = barsOf(extent);
    PainterFactory::getPainter(series).paint(mShape->graphics(), series, view.converter, view.periods, from, to,
                                             view.selected);
}

SeriesLayer::Bars SeriesLayer::barsOf(int extent) const {
    // Only a negative extent moves the range. With -26, bar 99 becomes 73 and bar 10 stops at 0;
    // with 26, bar 99 stays. The end mark must pass unchanged, since shifting -1 would give 0 and
    // an empty range.
    const auto moved = [back = std::min(extent, 0)](int bar) {
        return bar == IDataPainter::toEnd ? bar : std::max(bar + back, 0);
    };
    // Both ends move alike, so a body that ends at 99 and a tail that begins there still meet, at
    // 73.
    return {moved(mFrom), moved(mTo)};
}

}  // namespace chart
