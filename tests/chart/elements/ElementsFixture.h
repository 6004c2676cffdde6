// A whole chart, with helpers that place drawings by pixel and read back what the elements have drawn.
// Points are in the pixels of an area's canvas; without an area, of the price area's.
#pragma once

#include <algorithm>
#include <functional>

#include "chart/ChartFixture.h"
#include "chart/elements/ChartElementTraits.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/elements/ITagFactory.h"
#include "chart/elements/levels/FibonacciExpansion.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "chart/labels/VTag.h"

namespace chart {

class ElementsFixture : public ChartFixture {
protected:
    struct DrawnSegment {
        base::Point from, to;
        double width;
    };
    template <class Element, class Settings>
    struct Added {
        std::shared_ptr<Element> element;
        std::shared_ptr<Settings> settings;
    };

    ElementsFixture() { control->settings().setShowMarketPrice(false); }

    // ---- The chart

    void showChart() { showInstrument("EUR/USD"); }
    void showInstrument(std::string_view name) { load(prices::sample::randomBars(300), "m1", name); }
    void showPeriod(std::string_view period) {
        const auto bars = prices::sample::randomBars(
            60, {.period = transport->period(period), .start = history().getDate(history().getLength() - 300)});
        request(period);
        while (!transport->waiting.empty()) transport->answer(bars);
        stage.settle();
    }

    // ---- Drawings

    ChartPoint at(double x, double y) const { return {converter().fromScreenX2(x), converter().fromScreenY(y)}; }
    int barOf(base::CivilTime date) const { return converter().getXIndex(date); }
    base::Point pixelOf(base::CivilTime date, double rate) const {
        return logicalToScreen(date, rate, converter());
    }
    static auto between(ChartPoint start, ChartPoint end) {
        return [=](auto& settings) {
            std::tie(settings.startDate, settings.startRate) = std::tie(start.date, start.rate);
            std::tie(settings.endDate, settings.endRate) = std::tie(end.date, end.rate);
        };
    }
    template <class Element, class Settings, class Place>
    Added<Element, Settings> add(Place place, IElementArea* area = nullptr) {
        const auto element = addDrawing<Element, Settings>(place, static_cast<ChartArea*>(area));
        return {element, std::dynamic_pointer_cast<Settings>(element->settings())};
    }

    // ---- Indicators

    // With its default parameters, on the closes or the bars.
    static IndicatorConfigRef config(std::string_view id) {
        const auto profile = indicators::IndicatorFactory::getInst().findIndicator(id);
        const bool needsBars = profile->getRequiredSource() == indicators::RequiredSource::BAR;
        return IndicatorConfig{
            profile->getName(), "", profile->getParameters().getValues(),
            IndicatorDataSourceConfig{needsBars ? prices::HistoryInfo::BAR : prices::HistoryInfo::CLOSE}}
            .clone();
    }
    // On the output of the source that is named like it.
    static IndicatorConfigRef configOver(const IndicatorConfigRef& source, std::string_view id) {
        const auto result = config(id);
        result->dataSource = {{prices::HistorySourceType::INDIOUTPUT, source->name, source->name}, source->clone()};
        return result;
    }
    static std::vector<std::string> namesOf(const IndicatorConfigs& configs) {
        std::vector<std::string> names;
        for (const auto& each : configs) names.push_back(each->name);
        return names;
    }
    std::vector<IndicatorElementRef> addIndicators(const IndicatorConfigs& configs) {  // gives all of the chart
        collection.addIndicators(configs);
        stage.settle();
        return collection.indicatorElements();
    }

    // ---- Fingers

    base::Point onStage(base::Point point, IElementArea* area = nullptr) const {
        return canvasOf(area).canvasComponent().localToGlobal(point);
    }
    void tap(base::Point point) {
        stage.advance(400);  // not a double tap
        stage.tap(onStage(point));
    }
    void drag(base::Point from, int bars, double dy, IElementArea* area = nullptr) {
        const double dx = converter().toScreenX(bars) - converter().toScreenX(0);
        stage.advance(400);
        stage.press(onStage(from, area));
        for (const double share : {0.5, 1.0})
            stage.moveTo(onStage(from + base::Point{dx * share, dy * share}, area));
        stage.release();
        stage.settle();
    }

    // ---- What can be seen

    stage::DisplayObject& layer(ChartElementContainerLayer level, IElementArea* area = nullptr) const {
        return canvasOf(area).getElementsContainer()->layer(level);
    }
    std::vector<std::string> textsOn(const stage::DisplayObject& object) const {
        return stage.visibleTexts(object);
    }
    static std::string priceText(double price) { return base::toFixed(price, 5); }

    // The stroked lines of all elements of an area.
    std::vector<DrawnSegment> drawnSegments(IElementArea* area = nullptr) const {
        std::vector<DrawnSegment> segments;
        base::Point pen;
        std::optional<base::Stroke> stroke;
        forEachCommand(area, [&](const base::DrawCommand& command) {
            if (const auto* set = std::get_if<base::draw::SetStroke>(&command)) stroke = set->stroke;
            if (const auto* move = std::get_if<base::draw::MoveTo>(&command)) pen = move->to;
            if (const auto* line = std::get_if<base::draw::LineTo>(&command)) {
                if (stroke) segments.push_back({pen, line->to, stroke->width});
                pen = line->to;
            }
        });
        return segments;
    }
    std::vector<base::Rect> drawnRects() const {
        std::vector<base::Rect> rects;
        forEachCommand(nullptr, [&](const base::DrawCommand& command) {
            if (const auto* rect = std::get_if<base::draw::DrawRect>(&command)) rects.push_back(rect->rect);
        });
        return rects;
    }

    ChartIndicatorCollection collection{*control};

private:
    IElementCanvas& canvasOf(IElementArea* area) const { return area ? area->elementCanvas() : canvas(); }

    void forEachCommand(IElementArea* area, const std::function<void(const base::DrawCommand&)>& visit) const {
        using enum ChartElementContainerLayer;
        for (const auto level : {GRID_LEVEL, BOTTOM_LEVEL, TOP_LEVEL}) {
            for (const auto& shape : layer(level, area).children()) {
                if (!shape->visible() || shape->graphics().empty()) continue;
                visit(base::draw::SetStroke{});
                std::ranges::for_each(*shape->graphics().drawing(), visit);
            }
        }
    }
};

}  // namespace chart
