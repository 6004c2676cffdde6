/*
 * Builds a checked row on top of the plain icon row. Functions supplied from outside choose the
 * arrow and flag images in commitProperties, which then asks for a new size and layout; measure
 * makes room for them, and updateDisplayList places them from the right edge inwards and trims the
 * texts to what is left. The hit tests read the positions set there, so they give useful answers
 * only after a layout.
 */
#include "ui/lists/CheckedListItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/SkinImage.h"

namespace ui {

namespace {

// How far beyond an icon's edge a tap still counts, chosen by screen density.
double touchAffordance() { return stage::byDensity<double>(10, 15, 20); }

void setIcon(stage::Bitmap& display, const stage::IconItemRenderer::IconFunction& function,
             const base::ItemRef& item) {
    // Without a function or an item the icon is empty and the image is cleared, so a reused row
    // does not keep the picture of its former item.
    const auto icon = function && item ? function(item) : stage::StyleValue();
    const auto* image = icon.image();
    display.setImage(image ? stage::Image{image->name, nullptr} : stage::Image{},
                     image ? image->slices : std::nullopt);
}

}  // namespace

CheckedListItemRenderer::CheckedListItemRenderer() {
    addStyleType("CheckedListItemRenderer");
    setMessageField("description");
}

void CheckedListItemRenderer::setNavigationIconFunction(IconFunction function) {
    mNavigationFunction = std::move(function);
    invalidateProperties();
}

void CheckedListItemRenderer::setFlagIconFunction(IconFunction function) {
    mFlagFunction = std::move(function);
    invalidateProperties();
}

void CheckedListItemRenderer::createChildren() {
    IconItemRenderer::createChildren();
    for (auto* each : {&mNavigation, &mFlag}) {
        *each = stage::make<stage::Bitmap>();
        (*each)->setPointerEnabled(false);
        addChild(*each);
    }
    // The skins are not added as children; they serve only as a source for measure and
    // drawBackground.
    mSkinNormal = stage::Bitmap::of(getStyle("skinNormal"));
    mSkinSelected = stage::Bitmap::of(getStyle("skinSelected"));
}

void CheckedListItemRenderer::commitProperties() {
    IconItemRenderer::commitProperties();
    setIcon(*mNavigation, mNavigationFunction, data());
    setIcon(*mFlag, mFlagFunction, data());
    invalidateSize();
    invalidateDisplay();
}

// ---- state

bool CheckedListItemRenderer::showSelection() const {
    // A missing field counts as true, so only an explicit false hides the selection.
    return !data() || !data()->has("showSelection") || data()->get("showSelection").toBoolean();
}

bool CheckedListItemRenderer::isNonSelectable() const {
    return data() && data()->has("isSelectable") && !data()->get("isSelectable").toBoolean();
}

// A flag without an image has no width, so a tap there cannot count as one on the flag.
bool CheckedListItemRenderer::hasFlag() const { return data() && mFlag && mFlag->preferredWidth() > 0; }

bool CheckedListItemRenderer::isInsideFlagIcon(stage::Point point) const {
    // Only x is compared, so the full height of the row counts. A flag at 200 that is 20 wide,
    // with a margin of 10, takes taps from 190 to 230.
    return hasFlag() && point.x >= mFlag->x() - touchAffordance() &&
           point.x <= mFlag->x() + mFlag->width() + touchAffordance();
}

bool CheckedListItemRenderer::isInsideCheckIcon(stage::Point point) const {
    const auto* icon = iconDisplay();
    // There is no left limit: everything from the row's left edge up to the icon belongs to it.
    return data() && icon && icon->width() > 0 && point.x <= icon->x() + icon->width() + touchAffordance();
}

// ---- places

void CheckedListItemRenderer::measure() {
    IconItemRenderer::measure();
    const double around = getStyle("paddingTop").number() + getStyle("paddingBottom").number();
    double width = measuredWidth(), height = measuredHeight();
    // The inherited height is given up here for that of the label alone; the icons below can still
    // raise it.
    if (isNonSelectable()) height = labelDisplay()->preferredHeight() + around;
    for (const auto& icon : {mFlag, mNavigation}) {
        if (icon->preferredWidth() <= 0) continue;
        width += icon->preferredWidth() + getStyle("horizontalGap").number();
        height = std::max(height, icon->preferredHeight() + around);
    }
    // A skin without slices is not stretched, so its natural height overrides all that was
    // computed above.
    if (mSkinNormal && !mSkinNormal->slices()) height = mSkinNormal->naturalSize().height;
    setMeasuredSize(width, height);
}

void CheckedListItemRenderer::updateDisplayList(double width, double height) {
    IconItemRenderer::updateDisplayList(width, height);
    const double gap = getStyle("horizontalGap").number();
    // The right limit moves inwards with each visible icon. With width 320, padding 10 and gap 8,
    // an arrow of 12 stands at 298 and moves the limit to 290; a flag of 20 then stands at 270 and
    // the texts end by 262.
    double right = width - getStyle("paddingRight").number();
    for (const auto& icon : {mNavigation, mFlag}) {
        const double own = icon->preferredWidth();
        icon->setLayoutBounds(
            {right - own, std::floor((height - icon->preferredHeight()) / 2 + 0.5), own, icon->preferredHeight()});
        if (own > 0) right -= own + gap;
    }
    // Texts are narrowed but not widened, and stop at zero width in a very narrow row.
    for (auto* text : {labelDisplay(), messageDisplay()})
        text->setLayoutSize(std::max(0.0, std::min(text->width(), right - text->x())), text->height());
}

void CheckedListItemRenderer::drawBackground(double width, double height) {
    const bool chosen = selected() && showSelection();
    // The order decides: a row that cannot be selected ignores pressing, and pressing hides the
    // selection colour.
    const auto colour = getStyle(isNonSelectable() ? "disabledColor"
                                 : pressed()       ? "pressedColor"
                                 : chosen          ? "selectionColor"
                                                   : "backgroundColor")
                            .colour();
    setOpaqueBackground(colour);
    // A pressed row falls back to the normal skin even when selected, as does a selected row
    // without a skin of its own.
    if (const auto& skin = chosen && !pressed() && mSkinSelected ? mSkinSelected : mSkinNormal) {
        const double own = skin->slices() ? height : skin->naturalSize().height;
        return fillWithSkin(graphics(), *skin, {0, 0, width, own});
    }
    for (const bool top : {true, false}) {
        graphics().fill(getStyle(top ? "borderColor" : "borderShadowColor").colour());
        graphics().rect({0, top ? 0 : height - 1, width, 1});
        graphics().endFill();
    }
}

}  // namespace ui
