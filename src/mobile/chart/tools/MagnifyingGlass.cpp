/*
 * A round popup that shows an enlarged part of a source component around a tracked point.
 * startTracking() opens it, trackMove() and setMinPositionY() reposition it, and stopTracking()
 * removes it. All positions are in global coordinates until the source is drawn. While it is not
 * on the stage, placing it does nothing, so callers need not know whether the option is on.
 */
#include "mobile/chart/tools/MagnifyingGlass.h"

#include <cmath>

#include "chart/frames/MathUtils.h"
#include "mobile/chart/tags/ColorSchemeTools.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

MagnifyingGlass::MagnifyingGlass() {
    addStyleType("MagnifyingGlass");
    setId("magnifyingGlass");
}

void MagnifyingGlass::startTracking(stage::Component& source, base::Point point) {
    // Held weakly, so the magnifier does not keep a closed chart alive.
    mSource = source.weak_from_this();
    mTrackedPoint = point;
    // A limit lasts for one touch, so a caller that wants one sets it after this call.
    mMinPositionY.reset();
    if (!stage() && source.stage() && config::Options::getBoolean(config::OptionId::ChartMagnifyingGlass))
        source.stage()->popups().add(std::static_pointer_cast<Component>(shared_from_this()), nullptr, false);
    place();
}

void MagnifyingGlass::trackMove(base::Point point) {
    const auto travel = point - mTrackedPoint;
    // Measured from the last accepted point, so a slow drag still adds up: with a threshold of 5,
    // steps of 2 take effect at the third, at 6.
    if (std::max(std::abs(travel.x), std::abs(travel.y)) < stage::byDensity(5, 7, 10)) return;
    mTrackedPoint = point;
    place();
}

void MagnifyingGlass::stopTracking() {
    if (stage()) stage()->popups().remove(*this);
}

void MagnifyingGlass::setMinPositionY(std::optional<double> limit) {
    mMinPositionY = limit;
    place();
}

// The centre keeps its distance from the tracked point: straight above it, or else on the left, or else on the
// right.
void MagnifyingGlass::place() {
    if (!stage()) return;
    const double radius = diameter() / 2, reach = radius + getStyle("touchOffset").number();
    base::Point center{mTrackedPoint.x, mTrackedPoint.y - reach};
    // With a diameter of 110 and a touchOffset of 25, radius is 55 and reach 80. For a point at
    // 200, 100 and a limit of 0, the centre would be at y 20 and the top at -35. The centre drops
    // to 55, rise is 45 and aside about 66, so it moves left to x 134. Had x been below 66, it
    // would have gone right.
    if (mMinPositionY && center.y - radius < *mMinPositionY) {
        center.y = *mMinPositionY + radius;
        const double rise = mTrackedPoint.y - center.y;
        // A point far above the limit makes the difference negative; zero then keeps the root
        // valid and the centre at the point's own x.
        const double aside = std::sqrt(std::max(reach * reach - rise * rise, 0.0));
        center.x += center.x < aside ? aside : -aside;
    }
    setPosition({chart::roundHalfUp(center.x - radius), center.y - radius});
    // The content depends on the tracked point, so it is redrawn even where the position stays the
    // same.
    invalidateDisplay();
}

void MagnifyingGlass::measure() { setMeasuredSize(diameter(), diameter()); }

base::Colour MagnifyingGlass::schemeColour(std::string_view style) const {
    return getStyle(ColorSchemeTools::getStyleNameInScheme(style)).colour(0);
}

void MagnifyingGlass::updateDisplayList(double width, double height) {
    const base::Point center{width / 2, height / 2};
    const double radius = diameter() / 2, borderAlpha = getStyle("borderAlpha").number(1);
    auto& surface = graphics();
    surface.clear();
    surface.stroke({.colour = schemeColour("borderLineColor"), .alpha = borderAlpha});
    // A full disc in the border colour; the smaller picture drawn over it leaves only a ring of
    // borderWidth.
    surface.fill(schemeColour("borderFillColor"), borderAlpha);
    surface.circle(center, radius);
    surface.endFill();
    surface.noStroke();
    drawEnlargedSource(center, radius - getStyle("borderWidth").number());

    // Three fading rings lie 1, 2 and 3 outside the radius, and so beyond the measured size.
    double shadowRadius = radius;
    for (const double alpha : {0.3, 0.2, 0.05}) {
        surface.stroke({.alpha = alpha});
        surface.circle(center, ++shadowRadius);
    }
}

void MagnifyingGlass::drawEnlargedSource(base::Point center, double radius) {
    auto& surface = graphics();
    // The background shows wherever the picture does not reach, and alone if there is no source or
    // snapshot.
    surface.fill(schemeColour("backgroundColor"));
    surface.circle(center, radius);
    surface.endFill();

    const auto source = mSource.lock();
    const auto snapshot = source ? source->snapshot() : std::nullopt;
    if (!snapshot) return;
    // The surface renders only the bounds of a picture, and at the size at which it is shown.
    const auto point = source->globalToLocal(mTrackedPoint);
    // A copy, because the bounds are changed next and the snapshot's picture must keep its own.
    auto part = std::make_shared<base::Picture>(*snapshot->image.picture);
    // Half the diameter divided by SCALE on each side of the point, so that the enlarged part just
    // fills the diameter.
    part->bounds = base::Rect{point.x, point.y, 0, 0}.grown(diameter() / 2 / SCALE);
    surface.fill(
        base::ImageFill{.image = {{}, std::move(part)}, .repeat = false, .matrix = {.a = SCALE, .d = SCALE}});
    surface.circle(center, radius);
    surface.endFill();
}

}  // namespace mobile
