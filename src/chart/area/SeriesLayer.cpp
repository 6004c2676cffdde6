/*
 * Paints price series and indicators for one range onto a shared shape, while text outputs go to a
 * painter with a layer of its own. begin() must come first: it sets the range and wipes the last
 * pass. Later calls paint over earlier ones, so their order decides what lies on top in the shape.
 * Every series ends in paint(), where a factory picks the painter.
 */
#include "chart/area/SeriesLayer.h"

#include "chart/area/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/IdenticalPeriodConverter.h"
#include "chart/paint/GroupPainterFactory.h"
#include "chart/paint/PainterFactory.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace chart {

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
    // Price series use the periods of the canvas's history, whereas an indicator brings its own
    // converter.
    const IdenticalPeriodConverter periods(mCanvas.history());
    for (const auto& series : *mCanvas.area().series()) paint(*series, {*mCanvas.converter(), periods});
}

void SeriesLayer::paintIndicator(const IndicatorElement& element) {
    const auto& instance = *element.instance();
    const auto periods = element.periodConverter();
    const View view{*mCanvas.converter(), *periods, element.selected()};
    // Groups come first, so that single outputs are painted over them.
    for (const auto& group : instance.groups()) paintGroup(group, view);
    for (int i = 0; i < instance.getOutputCount(); ++i) {
        const auto output = instance.getOutput(i);
        // A grouped output belongs to the pass above and would otherwise be painted twice.
        if (!output->isInGroup()) paint(*PriceChartSeriesFactory::createIndicatorSeries(output), view);
    }
    for (int i = 0; i < instance.getTextOutputCount(); ++i)
        mTextPainter->paint(*instance.getTextOutput(i), instance, view.converter, *periods, mFrom, mTo,
                            view.selected);
}

// A group that is neither candles nor known to the painter factory is left out.
void SeriesLayer::paintGroup(const std::shared_ptr<indicators::IndicatorOutputGroup>& group, const View& view) {
    if (const auto candles = std::dynamic_pointer_cast<indicators::IndicatorOutputGroupCandle>(group)) {
        const auto series =
            PriceChartSeriesFactory::createIndicatorCandleGroupSeries(candles, mCanvas.control()->getChartMode());
        paint(*series, view);
        // The series is made for this one paint and released only after the painter has read it.
        PriceChartSeriesFactory::releaseSeries(*series);
    } else if (const auto* painter = GroupPainterFactory::getPainter(*group)) {
        painter->paint(mShape->graphics(), *group, view.converter, view.periods, mFrom, mTo, view.selected);
    }
}

void SeriesLayer::paint(const ChartSeries& series, const View& view) {
    PainterFactory::getPainter(series).paint(mShape->graphics(), series, view.converter, view.periods, mFrom, mTo,
                                             view.selected);
}

}  // namespace chart
