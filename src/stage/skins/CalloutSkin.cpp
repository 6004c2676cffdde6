/*
 * Draws a callout as two shapes laid over each other, a larger one in the outline colour and a
 * smaller one in the background colour, each made of a box and an arrow. `measure` and
 * `layoutParts` reserve the border around the content, while the arrow lies outside the bounds and
 * takes no part in the size.
 */
#include "stage/skins/CalloutSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/controls/Callout.h"

namespace stage {

void CalloutSkin::measure() {
    const double border = 2 * borderThickness();
    setMeasuredSize(contentGroup().preferredWidth() + border, contentGroup().preferredHeight() + border);
}

void CalloutSkin::layoutParts(double width, double height) {
    contentGroup().setLayoutBounds(Rect{0, 0, width, height}.grown(-borderThickness()));
}

void CalloutSkin::drawBackground(double width, double height) {
    const auto* owner = host<Callout>().owner();
    // The callout counts as nested if its owner is itself within a popup of this stage.
    const bool nested = owner && stage() && stage()->popups().popupOf(*owner);
    const Colour outline = getStyle("edgeColor").colour();
    const Colour inside = getStyle(nested ? "nestedBackgroundColor" : "backgroundColor").colour();
    const double length = getStyle("arrowLength").number();

    // The outline is what the inner shape leaves of the outer one.
    for (const auto& [colour, inset] : {std::pair{outline, 0.0}, {inside, borderThickness()}}) {
        graphics().fill(colour);
        graphics().rect(Rect{0, 0, width, height}.grown(-inset));
        graphics().endFill();
        drawArrow({width, height}, length, inset, colour);
    }
}

// A right-angled triangle whose base is `inset` inside the edge that faces the owner.
void CalloutSkin::drawArrow(Size size, double length, double inset, Colour colour) {
    using Arrow = Callout::Arrow;
    const auto& callout = host<Callout>();
    const Arrow arrow = callout.arrow();
    if (arrow == Arrow::none) return;
    const bool sideways = arrow == Arrow::left || arrow == Arrow::right;
    const Point target = callout.ownerBounds().center();
    const double edgeLength = sideways ? size.height : size.width;
    // Points at the middle of the owner but stays `length` away from both corners: on an edge of
    // 200 with length 10, a target at 195 becomes 190. On an edge shorter than twice the length,
    // the outer `max` wins.
    const double middle =
        std::floor(std::max(length, std::min(sideways ? target.y : target.x, edgeLength - length)));

    // Turns a place along the edge and a distance outwards from it into a point, so one set of
    // coordinates serves all four directions.
    const auto at = [&](double along, double outwards) {
        const double across = arrow == Arrow::right  ? size.width + outwards
                              : arrow == Arrow::down ? size.height + outwards
                                                     : -outwards;
        return sideways ? Point{across, along} : Point{along, across};
    };
    // Moving a 45 degree side inwards by `inset` lowers the tip by `inset` times the root of 2, so
    // the outline is as thick on the slopes as on the box. Length 10 and inset 1 give a tip of
    // about 8.59 and a half base of 9.59. The base starts inside the edge, so the inner arrow also
    // covers the outline at its foot.
    const double tip = length - inset * std::sqrt(2.0), halfBase = tip + inset;
    graphics().fill(colour);
    graphics().moveTo(at(middle - halfBase, -inset));
    graphics().lineTo(at(middle, tip));
    graphics().lineTo(at(middle + halfBase, -inset));
    graphics().endFill();
}

}  // namespace stage
