#include "chart/elements/tools/Ruler.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/Label.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/frames/YFrame.h"
#include "chart/paint/DrawUtils.h"
#include "chart/paint/FontUtils.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "prices/history/IHistory.h"

namespace chart {

namespace {

constexpr std::string_view rulerLineColorOption = "chartRulerLineColor",
                           rulerTextColorOption = "chartRulerTextColor";

bool isMeasuredInPips(const IElementArea& area) {
    if (area.areaType() == ChartAreaType::VolumeMain || area.areaType() == ChartAreaType::VolumeOverlay)
        return false;
    if (area.areaType() != ChartAreaType::Indicator) return true;
    return std::ranges::none_of(
        area.elementChart().elementsManager().getIndicators(area), [](const auto& instance) {
            return instance->getIndicator()->getType() == indicators::IndicatorType::OSCILLATOR;
        });
}

}  // namespace

int Ruler::measureHorzDist(double x1, double x2, const IConverter& converter) {
    return std::abs(converter.barAt(x2) - converter.barAt(x1));
}

double Ruler::measureVertDist(double y1, double y2, int digits, bool inPips, const IConverter& converter,
                              double pip) {
    const double distance = std::abs(MathUtils::round(converter.fromScreenY(y1), digits) -
                                     MathUtils::round(converter.fromScreenY(y2), digits));
    return inPips ? distance / pip : distance;
}

void Ruler::setSurface(std::shared_ptr<ISurface> surface) {
    ChartElement::setSurface(std::move(surface));
    mShape.place(mSurface, ChartElementContainerLayer::TOP_LEVEL);
}

void Ruler::beforeAdd(IElementArea& area) {
    ChartElement::beforeAdd(area);
    mRatePrecision = area.yframe() ? area.yframe()->digits() : 0;
    // The digits do not tell the pip: an index with two of them can have a pip of 1.
    const double pip = area.history() ? area.history()->getInstrument()->pointSize() : 0;
    mPip = pip > 0 ? pip : std::pow(10.0, -mRatePrecision);
    mPipsDistance = isMeasuredInPips(area);
    area.elementCanvas().setCrossCursorFixed(true);
}

void Ruler::beforeRemove(IElementArea& area) {
    ChartElement::beforeRemove(area);
    mShape.remove();
    area.elementCanvas().setCrossCursorFixed(false);
}

void Ruler::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    const auto onBar = [&](base::Point p) {
        return roundedPoint({converter->toScreenX(converter->barAt(p.x)), p.y});
    };
    auto from = onBar(mStart), to = onBar(mEnd);
    auto& graphics = mShape->graphics();
    graphics.clear();
    if (DrawUtils::validateLine(plotRect(*converter), from, to)) {
        graphics.stroke(crispStroke(1, config::Options::getUint(rulerLineColorOption)));
        graphics.moveTo(from);
        graphics.lineTo(to);
    }
    updateText(measurement(*converter), to);
}

std::string Ruler::measurement(const IConverter& converter) const {
    using base::Convertor;
    const double distance = measureVertDist(mStart.y, mEnd.y, mRatePrecision, mPipsDistance, converter, mPip);
    return Convertor::toPriceString(converter.fromScreenY(mEnd.y), mRatePrecision) + " / " +
           base::toText(measureHorzDist(mStart.x, mEnd.x, converter)) + " / " +
           Convertor::toPriceString(distance, mPipsDistance ? 1 : mRatePrecision);
}

void Ruler::updateText(const std::string& text, base::Point point) {
    constexpr double rightMargin = 3;
    if (!mTextField) createTextField();
    mTextField->setText(text);
    const auto plot = plotRect(*readyConverter());
    const double width = mTextField->width(), height = mTextField->height();
    mTextField->setPosition({std::min(std::max(point.x, 0.0), plot.width - width - rightMargin),
                             std::min(std::max(point.y - height, 0.0), plot.height - height)});
}

void Ruler::createTextField() {
    mTextField = stage::make<stage::TextField>();
    mTextField->setAutoSize(stage::TextField::AutoSize::left);
    mShape->addChild(mTextField);
    applyTextFormat();
}

void Ruler::applyTextFormat() {
    base::TextFormat format{.colour = config::Options::getUint(rulerTextColorOption)};
    FontUtils::updateTextFormat(Label::DEFAULT_FONT, format);
    mTextField->setDefaultFormat(format);
    mTextField->applyFormat(format);
}

void Ruler::onOptionChanged(std::string_view option) {
    if (mTextField && option == rulerTextColorOption) applyTextFormat();
}

}  // namespace chart
