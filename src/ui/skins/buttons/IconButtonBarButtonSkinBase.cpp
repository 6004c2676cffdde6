/*
 * Draws a rounded button from one colour, without images. The measures for the screen's density
 * come from a single function, which sizing, layout and drawing all ask, so they stay consistent.
 */
#include "ui/skins/buttons/IconButtonBarButtonSkinBase.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace ui {

namespace {

struct IconButtonMeasures {
    double corner, padding, gap;
    base::Size least;
};

IconButtonMeasures iconButtonMeasures() {
    // The third set has no least size, so there the content and its padding alone decide.
    return stage::byDensity<IconButtonMeasures>({10, 10, 5, {32, 43}}, {15, 15, 7, {48, 65}}, {4, 14, 0, {0, 0}});
}

base::Colour towardsWhite(base::Colour colour, double share) {
    base::Colour lighter = 0;
    for (const int shift : {0, 8, 16}) {
        const double channel = (colour >> shift) & 0xFF;
        // Each channel moves by the share of its distance to 255: 55 with a share of 0.7 becomes
        // 195.
        lighter |= static_cast<base::Colour>(std::lround(channel + (255 - channel) * share)) << shift;
    }
    return lighter;
}

}  // namespace

bool IconButtonBarButtonSkinBase::isPressedState() const {
    // Matches any state with "Selected" in its name, so a selected button stays solid even when
    // disabled.
    return state() == "down" || state().find("Selected") != std::string::npos;
}

void IconButtonBarButtonSkinBase::commitState() {
    // The fill depends on the state, so a new state needs a repaint.
    invalidateDisplay();
    stateChangeComplete();
}

void IconButtonBarButtonSkinBase::measure() {
    const auto sizes = iconButtonMeasures();
    // An empty label must not add the height of a line.
    const double textHeight = labelDisplay()->text().empty() ? 0 : labelDisplay()->preferredHeight();
    const double height = std::max(textHeight, iconDisplay()->preferredHeight());
    // In the first set, content 20 wide asks for 40, above the least 32, while content 20 high
    // also asks for 40 and is raised to 43.
    setMeasuredSize(std::max(sizes.least.width, contentWidth(sizes.gap) + 2 * sizes.padding),
                    std::max(sizes.least.height, height + 2 * sizes.padding));
}

void IconButtonBarButtonSkinBase::layoutParts(double width, double height) {
    layoutContent({0, 0, width, height}, iconButtonMeasures().gap);
}

void IconButtonBarButtonSkinBase::drawBackground(double width, double height) {
    constexpr double inset = 1;
    const base::Rect box{inset, inset, width - 2 * inset, height - 2 * inset};
    const auto colour = getStyle("chromeColor").colour();
    if (isPressedState())
        graphics().fill(colour);
    else
        graphics().fill(base::Gradient{false, {{towardsWhite(colour, 0.7), 1, 0}, {colour, 1, 255}}, box, 90});
    const double corner = iconButtonMeasures().corner;
    graphics().roundRect(box, {corner, corner});
    graphics().endFill();
}

}  // namespace ui
