#include "ui/lists/PagerControlItemRenderer.h"

#include <cmath>

#include "stage/Bitmap.h"
#include "stage/controls/DataGroup.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/PagerControlItemData.h"
#include "ui/lists/SkinImage.h"

namespace ui {

PagerControlItemRenderer::PagerControlItemRenderer() { addStyleType("PagerControlItemRenderer"); }

std::shared_ptr<PagerControlItemData> PagerControlItemRenderer::step() const {
    return std::dynamic_pointer_cast<PagerControlItemData>(data());
}

bool PagerControlItemRenderer::isLast() const {
    const auto* steps = ancestor<stage::DataGroup>();
    return steps && itemIndex() + 1 == static_cast<int>(steps->elementCount());
}

void PagerControlItemRenderer::setData(base::ItemRef data) {
    LabelItemRenderer::setData(std::move(data));
    invalidateDisplay();
}

void PagerControlItemRenderer::createChildren() {
    LabelItemRenderer::createChildren();
    mBarEmpty = stage::Bitmap::of(getStyle("skinBarEmpty"));
    mBarFilled = stage::Bitmap::of(getStyle("skinBarFilled"));
    mFilled = stage::Bitmap::of(getStyle("skinIndicatorFilled"));
    mEmpty = stage::Bitmap::of(getStyle("skinIndicatorEmpty"));
    mChecked = stage::Bitmap::of(getStyle("skinIndicatorChecked"));
}

void PagerControlItemRenderer::commitProperties() {
    LabelItemRenderer::commitProperties();
    const auto shown = step();
    const bool begun = shown && shown->state != PagerControlItemData::EMPTY;
    labelDisplay()->setStyle("color", getStyle(begun ? "colorFilled" : "color"));
    labelDisplay()->setVisible(shown && shown->state != PagerControlItemData::COMPLETE);
}

void PagerControlItemRenderer::measure() {
    LabelItemRenderer::measure();
    if (!mEmpty) return;
    const auto indicator = mEmpty->naturalSize();
    setMeasuredSize(isLast() ? indicator.width : measuredWidth(), indicator.height);
}

void PagerControlItemRenderer::updateDisplayList(double width, double height) {
    LabelItemRenderer::updateDisplayList(width, height);
    if (mEmpty)
        labelDisplay()->setLayoutBounds(
            {0, labelDisplay()->y(), mEmpty->naturalSize().width, labelDisplay()->height()});
}

void PagerControlItemRenderer::drawBackground(double width, double height) {
    auto& canvas = graphics();
    canvas.fill(getStyle("backgroundColor").colour());
    canvas.rect({0, 0, width, height});
    canvas.endFill();
    const auto shown = step();
    if (!shown) return;

    struct Look {
        const std::shared_ptr<stage::Bitmap>&indicator, &toNext, &fromBefore;
        bool overlaps;
    };
    const Look looks[] = {{mEmpty, mBarEmpty, mBarEmpty, false},
                          {mFilled, mBarEmpty, mBarFilled, false},
                          {mFilled, mBarEmpty, mBarFilled, true},
                          {mChecked, mBarFilled, mBarFilled, true}};
    const auto& look = looks[shown->state];
    if (!look.indicator) return;
    drawSkin(canvas, *look.indicator, {0, 0});
    if (!look.toNext) return;

    const auto indicator = look.indicator->naturalSize();
    const auto bar = [&](const std::shared_ptr<stage::Bitmap>& image, double x, double length) {
        if (!image) return;
        const double thickness = image->naturalSize().height;
        fillWithSkin(
            canvas, *image,
            {x, std::floor((indicator.height - look.toNext->naturalSize().height) / 2), length, thickness});
    };
    const double overlap = look.overlaps ? stage::byDensity<double>(2, 3, 3) : 0;
    const double from = indicator.width - overlap, length = width - from + 2 * overlap;
    if (!isLast()) bar(look.toNext, from, length);
    if (itemIndex() > 0) bar(look.fromBefore, 0, stage::byDensity<double>(1, 2, 2));
    if (shown->state == PagerControlItemData::INCOMPLETE && !isLast())
        bar(mBarFilled, from, std::floor(length / 2 + 0.5));
}

}  // namespace ui
