#include "chart/elements/levels/FibonacciExpansion.h"

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/lines/Line.h"

namespace chart {

std::shared_ptr<IChartElementSettings> FibonacciExpansion::createSettings() const {
    return std::make_shared<FibonacciExpansionSettings>();
}

void FibonacciExpansion::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    FibonacciRetracement::setSettings(requireSettings<FibonacciExpansionSettings>(settings));
}

void FibonacciExpansion::locatePoints(const IConverter& converter) {
    FibonacciRetracement::locatePoints(converter);
    mWaveScreen = exactScreenPoint(expansionSettings().waveDate, expansionSettings().waveRate, converter);
}

MultyLevelElement::LevelLine FibonacciExpansion::getHorzLevelLocation(const ElementLevel& level) const {
    return levelBetween(mStartScreen.x, mWaveScreen.x,
                        mWaveScreen.y + level.value * (mEndScreen.y - mStartScreen.y));
}

double FibonacciExpansion::getLevelPrice(const ElementLevel& level) const {
    return expansionSettings().waveRate + level.value * (mSettings->endRate - mSettings->startRate);
}

void FibonacciExpansion::drawTrendLine(stage::Graphics& graphics, const IConverter& converter) const {
    FibonacciRetracement::drawTrendLine(graphics, converter);
    drawBulletLine(graphics, mEndScreen, mWaveScreen, converter);
}

ElementPart FibonacciExpansion::partAt(base::Point point) const {
    if (hitMarker(point, mWaveScreen)) return HITPART_WAVE;
    if (const auto part = FibonacciRetracement::partAt(point); part != HITPART_NONE) return part;
    return isTrendLineVisible() && Line::hitLineElement(point, mEndScreen, mWaveScreen) ? HITPART_WHOLE
                                                                                        : HITPART_NONE;
}

void FibonacciExpansion::move(int bars, double price, ElementPart part) {
    FibonacciRetracement::move(bars, price, part);
    const auto* converter = readyConverter();
    if (!converter || (part != HITPART_WAVE && part != HITPART_WHOLE)) return;
    auto& settings = expansionSettings();
    settings.waveDate = moveDate(settings.waveDate, bars, *converter);
    settings.waveRate += price;
}

}  // namespace chart
