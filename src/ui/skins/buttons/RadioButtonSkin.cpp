/*
 * Shows one of two style icons beside a label, chosen from the state in commitState(), and uses
 * the same gap in measure() and layoutParts() so that the measured width fits what is laid out.
 */
#include "ui/skins/buttons/RadioButtonSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

namespace {
double radioGap() { return stage::byDensity(7, 15, 15); }
}  // namespace

// The button writes its own icon into the part of that name; this one follows the state.
void RadioButtonSkin::createChildren() {
    PlainButtonSkin::createChildren();
    withdrawPart("iconDisplay");
}

void RadioButtonSkin::commitState() {
    Skin::commitState();
    const bool selected =
        state() == "upAndSelected" || state() == "downAndSelected" || state() == "disabledAndSelected";
    // The style is asked until it yields a value, which is then kept; a later change of the style
    // is not picked up.
    auto& icon = selected ? mSelectedIcon : mNormalIcon;
    if (!icon) icon = getStyle(selected ? "selectedIcon" : "normalIcon");
    const auto* image = icon.image();
    // Without an image an empty one is set, so the icon of the previous state does not linger.
    iconDisplay()->setImage(image ? stage::Image{image->name, nullptr} : stage::Image{});
}

void RadioButtonSkin::measure() {
    setMeasuredSize(std::ceil(contentWidth(radioGap())),
                    std::max({getStyle("controlHeight").number(), labelDisplay()->preferredHeight(),
                              iconDisplay()->preferredHeight()}));
}

void RadioButtonSkin::layoutParts(double width, double height) {
    layoutContent({0, 0, width, height}, radioGap(), false);
}

void RadioButtonSkin::drawBackground(double width, double height) {
    graphics().fill(0, 0);
    graphics().rect({0, 0, width, height});
    graphics().endFill();
}

}  // namespace ui
