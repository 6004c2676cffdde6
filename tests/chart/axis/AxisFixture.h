// A canvas with a price axis to its right and a time axis below, and nothing else of a chart.
#pragma once

#include <gmock/gmock.h>

#include "chart/ChartResources.h"
#include "chart/Plot.h"
#include "chart/axis/HScrollableRule.h"
#include "chart/axis/MainPriceRule.h"
#include "chart/host/DefaultDateConverter.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "chart/labels/VertRuleLabelFormatter.h"
#include "chart/options/ChartViewSettings.h"
#include "config/options/Options.h"
#include "stage/TestStage.h"

namespace chart {

// Answers the axes' questions from `plot`, which is null until the fixture loads bars, so the
// converter, history and time frame must not be asked for earlier.
class PlainCanvas final : public stage::Component, public IRuleCanvas {
public:
    stage::Component& canvasComponent() override { return *this; }
    IConverter* converter() const override { return &plot->converter; }
    prices::HistoryRef history() const override { return plot->history; }
    std::shared_ptr<const base::IDateConverter> getDateConverter() const override {
        return std::make_shared<DefaultDateConverter>();
    }
    bool isReady() const override { return true; }
    bool canShowHistory() const override { return true; }
    bool isMainPriceArea() const override { return true; }
    bool showsPrices() const override { return true; }
    bool isAutoscaleVertically() const override { return autoscale; }
    prices::HistoryRef mainHistoryOutput() const override { return plot->history; }
    XFrame* timeFrame() const override { return plot->xframe.get(); }
    HScrollableRule* timeRule() const override { return timeAxis.get(); }
    VScrollableRule* priceRule() const override { return priceAxis.get(); }
    VScrollableRule* overlayPriceRule() const override { return overlayAxis.get(); }
    // Invalidation does nothing here, so a change becomes visible only when the test draws again,
    // usually through `paint`.
    void invalidateArea() override {}
    ChartViewSettings& viewSettings() const override { return settings; }
    std::string horzTagTemplate() const override { return "9.99999"; }
    int widestPriceLabel() const override { return 0; }
    void onPriceLabelWidened() override {}
    void invalidateChart() override {}
    // Counted instead of carried out, so a test can tell how often a gesture asked for it.
    void fitChartVertically() override { ++fits; }

    std::unique_ptr<Plot> plot;
    // Mutable because the const `viewSettings` hands out a reference that can be written to.
    mutable ChartViewSettings settings;
    std::shared_ptr<HScrollableRule> timeAxis;
    std::shared_ptr<MainPriceRule> priceAxis;
    std::shared_ptr<VScrollableRule> overlayAxis;
    bool autoscale = false;
    int fits = 0;

protected:
    // The whole box takes the pointer, even where nothing is drawn.
    bool isHit(base::Point point) const override { return backgroundBox().contains(point); }
};

// The canvas is 800 x 400 pixels at the stage's origin, with cells of 80. It shows the minute bars 300 to 399 of
// 500, which begin on 4 March at 10:00, and the prices 1.1000 to 1.1100.
class AxisFixture : public testing::Test {
protected:
    // The axes are made before `load`, which sets a formatter on the time axis, and the ranges are
    // set after it, because it creates new frames. With 100 bars on 800 pixels a bar is 8 pixels
    // wide; with 0.01 on 400 pixels, 100 pixels are 0.0025.
    AxisFixture() {
        canvas->settings.setBoolean(ChartViewSettings::SHOW_RULE_UNITS, false);
        canvas->priceAxis = stage::make<MainPriceRule>(*canvas, 60);
        canvas->priceAxis->setLabelFormatter(std::make_shared<VertRuleLabelFormatter>(4));
        canvas->priceAxis->setTagLabelFormatter(std::make_shared<VertRuleLabelFormatter>(5));
        canvas->timeAxis = stage::make<HScrollableRule>(*canvas);
        load(prices::sample::barHistory(prices::sample::randomBars(500)));
        plot().xframe->scaleCustom(300, 400);
        plot().showPrices(1.1, 1.11);
        place(canvas, {0, 0}, 800, 400);
        place(canvas->priceAxis, {800, 0}, {}, 400);
        place(canvas->timeAxis, {0, 400}, 800, {});
        paint();
    }

    // Replaces the plot, so references from `plot()` and `converter()` end here. The new frames
    // show the whole history and the prices 0 to 100 until they are scaled again.
    void load(const std::shared_ptr<prices::HistoryBarPrice>& history) {
        canvas->plot = std::make_unique<Plot>(history, Plot::Options{800, 400, 80});
        plot().yframe->setDigits(5);
        canvas->timeAxis->setLabelFormatter(std::make_shared<ChartHorzRuleLabelFormatter>(history, nullptr));
    }
    // An empty width or height is passed on as empty, which leaves the axes without a fixed size
    // across their length.
    void place(const std::shared_ptr<stage::Component>& part, base::Point at, std::optional<double> width,
               std::optional<double> height) {
        part->setLeft(at.x);
        part->setTop(at.y);
        part->setWidth(width);
        part->setHeight(height);
        screen.show(part);
    }
    // The first frame brings the parts up to date before the axes compute their levels and draw;
    // the second one takes in what they have drawn.
    void paint() {
        screen.frame();
        canvas->priceAxis->recalcPriceLevels();
        canvas->priceAxis->draw();
        canvas->timeAxis->draw();
        screen.frame();
    }
    Plot& plot() { return *canvas->plot; }
    GridManager& converter() { return plot().converter; }
    std::vector<std::string> textsOf(const std::shared_ptr<stage::DisplayObject>& part) {
        return screen.visibleTexts(*part);
    }

    // Larger than the canvas by 200 pixels each way, which leaves room for the axes.
    stage::TestStage screen{{.width = 1000, .height = 600}};
    // Declared before the canvas, so that texts and options are registered when the canvas and the
    // axes are made.
    ChartResources resources;
    std::shared_ptr<PlainCanvas> canvas = stage::make<PlainCanvas>();
};

}  // namespace chart
