/*
 * Draws one date as a vertical line in several areas at once. render() lets the base class draw
 * the line in its own area, then updates the tag and redraws the shapes that mAreaShapes holds for
 * the surfaces. Those shapes are separate from the base class's own shape, so show() and
 * beforeRemove() have to pass visibility and removal on to them.
 */
#include "chart/elements/lines/VLine.h"

#include "base/Convertor.h"
#include "base/IDateConverter.h"
#include "base/ResourceManager.h"
#include "chart/axis/HScrollableRule.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "chart/labels/HTag.h"
#include "chart/paint/DrawUtils.h"
#include "prices/history/IHistory.h"

namespace chart {

std::string VLine::getDefaultName(base::CivilTime date, const IElementArea& area) {
    const auto shown = area.elementCanvas().getDateConverter()->convertFromServer(date);
    return base::ResourceManager::fill(getNamePrefix("NameVLine", "VLine {0}"),
                                       {base::Convertor::toDateTimeString(shown)});
}

std::shared_ptr<IChartElementSettings> VLine::createSettings() const {
    return std::make_shared<VertLineSettings>();
}

void VLine::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    TaggedLine::setSettings(requireSettings<VertLineSettings>(settings));
}

void VLine::beforeRemove(IElementArea& area) {
    TaggedLine::beforeRemove(area);
    mAreaShapes.detach();
}

void VLine::show(bool visible) {
    TaggedLine::show(visible);
    mAreaShapes.setVisible(visible);
}

void VLine::render(const IConverter& converter) {
    TaggedLine::render(converter);
    const double x = convertToScreen(converter).start.x;
    updateTag(x, converter);
    for (auto& shape : mAreaShapes) {
        shape->graphics().clear();
        // The shape is cleared even when the date is off screen, or the old line would stay.
        // drawInArea() uses the surface's converter, hence isReady().
        if (x >= 0 && x < converter.width() && shape.surface()->isReady()) drawInArea(shape, x);
    }
}

Line::Segment VLine::convertToScreen(const IConverter& converter) {
    const double x = roundHalfUp(toScreen(start(), POINT_START, converter).x);
    // The ends span the full height, so the extensions come out empty: at height 300, edgeBeyond()
    // finds (300 - 0) / (300 - 0) = 1 step and returns the end itself. The extended flags still
    // matter for hits and the closest point.
    return {{x, 0}, {x, static_cast<double>(converter.height())}};
}

void VLine::updateTag(double x, const IConverter& converter) {
    if (!area() || !elementHistory()) return;
    const auto bar = moveDate(vertLineSettings().date, 0, converter);
    const auto time =
        ChartHorzRuleLabelFormatter::formatTag(elementHistory()->getGrouping().getUnit(), bar, bar, true,
                                               area()->elementCanvas().getDateConverter().get());
    // A factory in the settings has to make an HTag, otherwise the cast throws.
    dynamic_cast<HTag&>(*mTag).update(x, tagTextColor(), DEFAULT_COLOR, converter,
                                      ChartHorzRuleLabelFormatter(nullptr, nullptr), time.fullString);
}

// In its own area the line itself lies on the layer that the settings choose.
void VLine::drawInArea(SurfaceShape& shape, double x) const {
    auto& graphics = shape->graphics();
    const double height = shape.surface()->getConverter()->height();
    if (shape.surface() != mSurface) drawSegment(graphics, {{x, 0}, {x, height}});
    if (state() != ElementState::SELECTED) return;
    drawLineBullet(graphics, {x, 0}, true, false);
    // At height 200 and with a handle 7 wide, y is 193, so the handle ends at the lower edge.
    drawLineBullet(graphics, {x, height - DrawUtils::calcBulletWidth(width())}, true, false);
}

void VLine::movePosition(int bars, double) {
    const auto* converter = readyConverter();
    // With 0 bars the date stays exactly as it is; the price has no effect.
    if (converter && bars != 0) vertLineSettings().date = moveDate(vertLineSettings().date, bars, *converter);
}

IRule* VLine::tagRule(const IElementArea& area) const { return area.getHRule(); }

std::shared_ptr<Tag> VLine::createPlainTag() const { return std::make_shared<HTag>(TagType::LINE_DATA); }

}  // namespace chart
