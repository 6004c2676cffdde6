/*
 * Builds two toggle buttons from style names, hands them to the host as parts and splits the width
 * between them, evenly unless one of them needs more than half.
 */
#include "ui/skins/buttons/ToggleRadioGroupSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Stage.h"
#include "stage/controls/ToggleButton.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

void ToggleRadioGroupSkin::createChildren() {
    const auto add = [this](const char* id, const char* style) {
        auto button = stage::make<stage::ToggleButton>();
        button->setId(id);
        button->setStyleName(getStyle(style).text());
        addChild(button);
        offerPart(id, button);
        return button;
    };
    mLeft = add("leftButton", "leftButtonStyle");
    mRight = add("rightButton", "rightButtonStyle");
}

void ToggleRadioGroupSkin::measure() {
    const double least = stage::byDensity(65, 90, 130);
    const double width = std::max(2 * least, mLeft->preferredWidth() + mRight->preferredWidth());
    setMeasuredSize(width, std::max(mLeft->preferredHeight(), mRight->preferredHeight()), width);
}

void ToggleRadioGroupSkin::layoutParts(double width, double) {
    const double half = std::floor(width / 2), left = mLeft->preferredWidth(), right = mRight->preferredWidth();
    // The right button is tested first. At width 200 a right one of 120 leaves 80 to the left, and
    // a left one of 120 leaves 80 to the right. measure() asks for the sum of both, so at that
    // width neither falls short.
    const double first = right > half ? width - right : left > half ? left : half;
    mLeft->setLayoutBounds({0, 0, first, mLeft->preferredHeight()});
    mRight->setLayoutBounds({first, 0, width - first, mRight->preferredHeight()});
}

void SideButtonSkin::commitState() {
    RadioGroupButtonSkin::commitState();
    // The empty value replaces the weight that an earlier pressed state has set.
    labelDisplay()->setStyle("fontWeight", isPressedState() ? getStyle("selectedFontWeight") : stage::StyleValue());
}

}  // namespace ui
