#include "chart/elements/shapes/TwoVertexShapeElement.h"

#include <algorithm>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/PropertiesDialogsManager.h"

namespace chart {

void TwoVertexShapeElement::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    CustomizableElement::setSettings(std::move(settings));
    mSettings->normalize();
}

void TwoVertexShapeElement::setIsTopLevel(bool topLevel) {
    mTopLevel = topLevel;
    updateLayer();
}

ChartElementContainerLayer TwoVertexShapeElement::layer() const {
    return showInBackground() && !mTopLevel ? ChartElementContainerLayer::GRID_LEVEL
                                            : ChartElementContainerLayer::TOP_LEVEL;
}

double TwoVertexShapeElement::borderWidth() const {
    return drawableWidth(mSettings->borderWidth) + (isHighlighted() ? 1 : 0);
}

void TwoVertexShapeElement::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    auto& graphics = mShape->graphics();
    graphics.clear();
    mBox.reset();
    const auto a = logicalToScreen(mSettings->startDate, mSettings->startRate, *converter);
    const auto b = logicalToScreen(mSettings->endDate, mSettings->endRate, *converter);
    if (isWithinRange(a) && isWithinRange(b)) mBox = boxBetween(a, b);

    if (mBox && mBox->intersects(plotRect(*converter))) {
        const auto visible = DrawUtils::screenWithOverrun(*converter);
        render(graphics, *mBox, visible);
        for (const auto& handle : handles()) {
            if (state() == ElementState::SELECTED && visible.contains(handlePoint(handle)))
                drawHandle(graphics, handlePoint(handle), borderWidth(), mSettings->borderColor);
        }
    }
    CustomizableElement::draw();
}

base::Point TwoVertexShapeElement::handlePoint(const Handle& handle) const {
    return {mBox->x + handle.x * mBox->width, mBox->y + handle.y * mBox->height};
}

const TwoVertexShapeElement::Handle* TwoVertexShapeElement::findHandle(ElementPart part) const {
    const auto found = std::ranges::find(handles(), part, &Handle::part);
    return found == handles().end() ? nullptr : &*found;
}

bool TwoVertexShapeElement::hit(double x, double y) {
    const bool onLabel = hitLabel({x, y});
    mHitPart = onLabel || !mBox ? PART_NONE : partAt({x, y});
    return onLabel || mHitPart != PART_NONE;
}

// Between the handles of a small shape there is still outline by which the whole shape can be moved.
double TwoVertexShapeElement::handleReach() const {
    return std::max(DrawUtils::calcBulletWidth(borderWidth()),
                    std::min(hitDistanceMarker(), std::max(mBox->width, mBox->height) / 4));
}

ElementPart TwoVertexShapeElement::partAt(base::Point point) const {
    if (state() == ElementState::SELECTED) {
        const auto distance = [&](const Handle& handle) { return pointDistance(handlePoint(handle), point); };
        const auto& nearest = *std::ranges::min_element(handles(), {}, distance);
        if (distance(nearest) <= handleReach()) return nearest.part;
    }
    return hitOutline(point, *mBox) ? PART_OUTLINE : PART_NONE;
}

std::optional<base::Point> TwoVertexShapeElement::getClosestPoint(base::Point to) const {
    return mBox ? closestOutlinePoint(to, *mBox) : std::nullopt;
}

Cursor TwoVertexShapeElement::getCursorClass(ElementPart part) const {
    return findHandle(part) ? resizeCursorClass() : moveCursorClass();
}

stage::Factory TwoVertexShapeElement::getPropertiesDialogClass() const {
    return PropertiesDialogsManager::dialogFor(type());
}

void TwoVertexShapeElement::move(int bars, double price, ElementPart part) {
    const auto* converter = readyConverter();
    if (!converter) return;
    setIsTopLevel(true);
    const bool whole = part == PART_OUTLINE;
    CustomizableElement::move(bars, price, whole ? PART_LABEL : part);

    const auto* handle = findHandle(part);
    const auto movesSide = [&](double Handle::* axis, double side) {
        return whole || (handle && handle->*axis == side);
    };
    if (movesSide(&Handle::x, 0)) mSettings->startDate = moveDate(mSettings->startDate, bars, *converter);
    if (movesSide(&Handle::x, 1)) mSettings->endDate = moveDate(mSettings->endDate, bars, *converter);
    if (movesSide(&Handle::y, 0)) mSettings->startRate += price;
    if (movesSide(&Handle::y, 1)) mSettings->endRate += price;
}

void TwoVertexShapeElement::stopMove(double x, double y) {
    CustomizableElement::stopMove(x, y);
    mSettings->normalize();
    setIsTopLevel(false);
}

}  // namespace chart
