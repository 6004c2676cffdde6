/*
 * Puts sample indicators and drawings on a chart. Positions are given as shares of the visible
 * price canvas and turned into dates and rates by anchorAt, so the samples land in the same places
 * whatever the symbol or bar size. The settings start from their defaults, get their anchors and a
 * few changes, and go to the control through addDrawing. The chart needs its history and its size
 * before any of this is called.
 */
#include "gallery/chart/SampleElements.h"

#include <tuple>

#include "chart/control/ChartCanvas.h"
#include "chart/elements/indicators/IndicatorConfig.h"
#include "chart/elements/levels/FibonacciExpansion.h"
#include "chart/elements/levels/FibonacciRetracement.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "gallery/chart/ChartLook.h"
#include "indicators/registry/IndicatorFactory.h"
#include "stage/styles/ByDevice.h"

namespace gallery {
namespace {

using chart::ChartControl;

// The date and the rate at a point that is given in shares of the canvas's width and height.
std::tuple<base::CivilTime, double> anchorAt(const ChartControl& control, base::Point share) {
    const auto& converter = *control.getPriceArea()->getCanvas().converter();
    // On a canvas of 400 by 200 the share {0.5, 0.55} is the point 200, 110. The rate is rounded
    // to the digits of the symbol, so that a drawing sits on a price that can be quoted.
    return {converter.fromScreenX2(share.x * converter.width()),
            chart::MathUtils::round(converter.fromScreenY(share.y * converter.height()), converter.rateDigits())};
}

// Loads the defaults first, so that whatever the caller sets afterwards isn't overwritten.
template <class Settings>
std::shared_ptr<Settings> defaultSettings() {
    auto settings = std::make_shared<Settings>();
    settings->loadDefaults();
    return settings;
}

// For drawings held by two points. The settings type must have the four fields for the start and
// end, which are filled in pairs from the anchors.
template <class Settings>
std::shared_ptr<Settings> between(const ChartControl& control, base::Point start, base::Point end) {
    auto settings = defaultSettings<Settings>();
    std::tie(settings->startDate, settings->startRate) = anchorAt(control, start);
    std::tie(settings->endDate, settings->endRate) = anchorAt(control, end);
    return settings;
}

// The caller names the element's type, while the settings' type follows from the argument. The
// element has its settings before the manager gets it.
template <class Element, class Settings>
void addDrawing(ChartControl& control, std::shared_ptr<Settings> settings) {
    auto element = std::make_shared<Element>();
    element->setSettings(std::move(settings));
    control.elementsManager().addElement(*control.getPriceArea(), element);
}

}  // namespace

// The id must be known to the factory and the history must be loaded, as both are dereferenced
// here. The indicator is calculated over a source derived from the chart's own history, with its
// parameters at the values they come with.
void addIndicator(ChartControl& control, std::string_view id) {
    const auto indicator = indicators::IndicatorFactory::getInst().findIndicator(id);
    const auto history = control.getHistory();
    const auto source =
        chart::IndicatorDataSourceConfig::createDefault(*history, *indicator).value().getHistory(history, {});
    chart::ChartIndicatorCollection collection(control);
    collection.setLevelTagFactory(priceTagFactory());
    // Oscillators get an area of their own, since their values don't share the scale of the
    // prices; other types are drawn over the bars.
    collection
        .addIndicator(
            *indicator, source.history, indicator->getParameters().getValues(),
            {.showLegend = true, .inNewArea = indicator->getType() == indicators::IndicatorType::OSCILLATOR})
        .value();
}

void addLines(ChartControl& control) {
    addDrawing<chart::GeneralLine>(control, between<chart::LineSettings>(control, {0.05, 0.9}, {0.5, 0.55}));

    const auto horizontal = defaultSettings<chart::HorzLineSettings>();
    const auto vertical = defaultSettings<chart::VertLineSettings>();
    // One anchor serves both lines: its date goes to the vertical and its rate to the horizontal,
    // so they cross at 60% of the width and 45% of the height.
    std::tie(vertical->date, horizontal->rate) = anchorAt(control, {0.6, 0.45});
    horizontal->tagFactory = priceTagFactory();
    vertical->tagFactory = timeTagFactory();
    vertical->style = indicators::LineStyle::Dash;
    addDrawing<chart::HLine>(control, horizontal);
    addDrawing<chart::VLine>(control, vertical);
}

void addRectangle(ChartControl& control) {
    addDrawing<chart::RectangleElement>(control,
                                        between<chart::RectangleSettings>(control, {0.3, 0.1}, {0.52, 0.35}));
}

void addEllipse(ChartControl& control) {
    addDrawing<chart::EllipseElement>(control, between<chart::EllipseSettings>(control, {0.66, 0.6}, {0.92, 0.9}));
}

void addArrow(ChartControl& control) {
    const auto settings = defaultSettings<chart::ArrowSettings>();
    // An arrow hangs on a single point, so it has a start but no end.
    std::tie(settings->startDate, settings->startRate) = anchorAt(control, {0.8, 0.25});
    // One size for each of three screen densities, since the arrow is measured in pixels and not
    // in dates and rates.
    settings->size = stage::byDensity(20, 30, 40);
    settings->direction = chart::ArrowSettings::DOWN;
    addDrawing<chart::ArrowElement>(control, settings);
}

// Runs from the lower left to the upper right, a rise whose levels lie between the two ends. With
// the end not extended, the level lines stop there.
void addRetracement(ChartControl& control) {
    const auto settings = between<chart::FibonacciRetracementSettings>(control, {0.05, 0.95}, {0.4, 0.3});
    settings->levelFontSize = chartFontSize();
    settings->isEndExtended = false;
    addDrawing<chart::FibonacciRetracement>(control, settings);
}

// Needs three points: the rise from start to end, then the wave point, to which the price falls
// back. Screen heights grow downwards, so 0.9, 0.55 and 0.72 mean up and then partly down again.
void addExpansion(ChartControl& control) {
    const auto settings = between<chart::FibonacciExpansionSettings>(control, {0.5, 0.9}, {0.6, 0.55});
    std::tie(settings->waveDate, settings->waveRate) = anchorAt(control, {0.68, 0.72});
    settings->levelFontSize = chartFontSize();
    addDrawing<chart::FibonacciExpansion>(control, settings);
}

}  // namespace gallery
