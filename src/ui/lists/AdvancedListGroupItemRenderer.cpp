/*
 * Draws the head of a group in two steps: the background skin over the full width, then an icon at
 * the right edge that depends on the group's isExpanded. The skins are read from the styles in
 * createChildren, and any of them may be missing, in which case that step is left out.
 */
#include "ui/lists/AdvancedListGroupItemRenderer.h"

#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/AdvancedListGroup.h"
#include "ui/lists/SkinImage.h"

namespace ui {

AdvancedListGroupItemRenderer::AdvancedListGroupItemRenderer() {
    addStyleType("AdvancedListGroupItemRenderer");
    setMinHeight(defaultHeight());
}

double AdvancedListGroupItemRenderer::defaultHeight() {
    return stage::byDevice({.phone = {34, 50, 66}, .tablet = {50, 50, 100}});
}

void AdvancedListGroupItemRenderer::setData(base::ItemRef data) {
    LabelItemRenderer::setData(std::move(data));
    invalidateDisplay();
}

void AdvancedListGroupItemRenderer::createChildren() {
    LabelItemRenderer::createChildren();
    mBackground = stage::Bitmap::of(getStyle("backgroundSkin"));
    mExpand = stage::Bitmap::of(getStyle("expandSkin"));
    mCollapse = stage::Bitmap::of(getStyle("collapseSkin"));
}

void AdvancedListGroupItemRenderer::drawBackground(double width, double height) {
    if (mBackground) {
        // A sliced skin is stretched to the row's height, any other keeps its natural height.
        const double own = mBackground->slices() ? height : mBackground->naturalSize().height;
        fillWithSkin(graphics(), *mBackground, {0, 0, width, own});
    }
    const auto group = std::dynamic_pointer_cast<AdvancedListGroup>(data());
    if (const auto& icon = group && group->isExpanded ? mCollapse : mExpand; group && icon) {
        const auto size = icon->naturalSize();
        const double margin = stage::byDensity<double>(10, 15, 20);
        // Centred and rounded to a whole pixel: a row of 50 and an icon of 21 give 14.5, drawn at
        // 15.
        drawSkin(graphics(), *icon, {width - size.width - margin, std::floor((height - size.height) / 2 + 0.5)});
    }
    setOpaqueBackground(0);
}

}  // namespace ui
