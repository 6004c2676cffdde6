#include "chart/elements/LabeledChartElement.h"

#include <utility>

#include "chart/commands/ContextMenuWrapper.h"
#include "chart/elements/ElementGeometry.h"
#include "chart/elements/labels/TextLabel.h"
#include "chart/paint/DrawUtils.h"
#include "prices/history/IHistory.h"

namespace chart {

void LabeledChartElement::setIsCreating(bool creating) {
    if (creating == isCreating()) return;
    ChartElement::setIsCreating(creating);
    draw();
}

void LabeledChartElement::draw() {
    const auto* converter = readyConverter();
    if (!converter) return;
    if (!isLabelVisible() || isRemoved() || isCreating() || !isVisible()) return removeLabel();

    if (!mLabel) createDefaultLabel();
    attachLabel();
    mLabel->setText(labelText());
    const auto period = elementHistory()->getGrouping();
    if (std::exchange(mPeriod, period) != period || !mLabelPosition) resetLabelPosition(*converter);

    const base::Rect box{converter->toScreenX(converter->getXIndex(mLabelPosition->date) + mLabelMoveBars),
                         converter->toScreenY(mLabelPosition->rate + mLabelMoveRate),
                         static_cast<double>(mLabel->getWidth()), static_cast<double>(mLabel->getHeight())};
    if (isFinite(box.origin()) && box.intersects(plotRect(*converter)))
        connectLabel(box);
    else
        mLabel->setVisible(false);
}

// The label starts with its bottom left corner at the default point.
void LabeledChartElement::resetLabelPosition(const IConverter& converter) {
    mLabelPosition = defaultLabelPosition();
    mLabelPosition->rate = converter.fromScreenY(converter.toScreenY(mLabelPosition->rate) - mLabel->getHeight());
    mLabelMoveBars = 0;
    mLabelMoveRate = 0;
}

void LabeledChartElement::connectLabel(const base::Rect& box) {
    const base::Point top{box.center().x, box.y}, bottom{box.center().x, box.bottom()};
    const auto nearTop = getClosestPoint(top), nearBottom = getClosestPoint(bottom);
    const bool fromTop =
        nearTop && (!nearBottom || pointDistance(top, *nearTop) <= pointDistance(bottom, *nearBottom));
    const auto target = fromTop ? nearTop : nearBottom;
    mLabel->setVisible(target && isFinite(*target));
    if (!mLabel->visible()) return;

    mLabel->setPosition(roundedPoint(box.origin()));
    mLabel->setLocation(fromTop ? Location::BOTTOM : Location::TOP);
    mLabel->draw();
    if (auto* graphics = labelGraphics()) {
        graphics->stroke(crispStroke(1, mLabel->color()));
        DrawUtils::drawPatternLine(*graphics, roundedPoint(fromTop ? top + base::Point{0, 1} : bottom),
                                   roundedPoint(*target), {}, {}, DrawUtils::screenWithOverrun(*readyConverter()));
    }
}

void LabeledChartElement::attachLabel() {
    if (!mLabelShape) mLabelShape.emplace(mLabel);
    mLabelShape->place(mSurface, ChartElementContainerLayer::TOP_LEVEL);
}

void LabeledChartElement::removeLabel() {
    mLabelShape.reset();
    mLabel.reset();
    mLabelPosition.reset();
}

bool LabeledChartElement::hitLabel(base::Point point) const {
    if (!mLabel || !mLabel->visible()) return false;
    return base::Rect{mLabel->x(), mLabel->y(), static_cast<double>(mLabel->getWidth()),
                      static_cast<double>(mLabel->getHeight())}
        .contains(point);
}

void LabeledChartElement::move(int bars, double price, ElementPart part) {
    if (part != PART_LABEL || !mLabelPosition) return;
    mLabelMoveBars += bars;
    mLabelMoveRate += price;
}

void LabeledChartElement::stopMove(double, double) {
    const auto* converter = readyConverter();
    if (!converter || !mLabelPosition) return;
    mLabelPosition->date = moveDate(mLabelPosition->date, std::exchange(mLabelMoveBars, 0), *converter);
    mLabelPosition->rate += std::exchange(mLabelMoveRate, 0);
}

void LabeledChartElement::beforeRemove(IElementArea& area) {
    removeLabel();
    ChartElement::beforeRemove(area);
}

void LabeledChartElement::show(bool visible) {
    if (mLabel) mLabel->setVisible(visible);
}

void LabeledChartElement::buildContextMenu(ContextMenuWrapper& menu) {
    ChartElement::buildContextMenu(menu);
    for (const bool show : {true, false}) {
        menu.addItem({.id = show ? MENU_ITEM_SHOW_LABEL : MENU_ITEM_HIDE_LABEL,
                      .caption = loadStringWithName(show ? "ChartsElementShowLabel" : "ChartsElementHideLabel"),
                      .handler = menuHandler([this, show](IElementArea&) { onShowLabel(show); }),
                      .visible = hasLabel() && show == !mLabel,
                      .beforeId = MENU_ITEM_ELEMENTS});
    }
}

void LabeledChartElement::onShowLabel(bool show) {
    setIsLabelVisible(show);
    mLabelPosition.reset();
    draw();
}

}  // namespace chart
