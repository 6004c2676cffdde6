/*
 * Shows one of two pictures and imitates a turn by scaling the whole card. Each side is a child
 * that is drawn once; `turnTo` afterwards only switches their visibility and sets scale and
 * position, so it can be called for every step of an animation.
 */
#include "stage/FlipCard.h"

#include <cmath>
#include <numbers>

namespace stage {

FlipCard::FlipCard(const std::optional<Snapshot>& front, const std::optional<Snapshot>& back, Rect place, Axis axis)
    : mPlace(place), mAxis(axis), mFront(addSide(front)), mBack(addSide(back)) {
    setPointerEnabled(false);
    turnTo(0);
}

std::shared_ptr<DisplayObject> FlipCard::addSide(const std::optional<Snapshot>& picture) {
    auto side = make<DisplayObject>();
    if (picture) side->graphics().image({picture->image, picture->bounds, {}});
    addChild(side);
    return side;
}

// Seen from the front, a turned card is narrower by the cosine, and it recedes a little at mid-turn.
void FlipCard::turnTo(double degrees) {
    const double angle = degrees * std::numbers::pi / 180, across = std::abs(std::cos(angle));
    const double away = 1 - 0.2 * std::sin(angle);
    mFront->setVisible(degrees <= 90);
    mBack->setVisible(degrees > 90);
    setScaleX(away * (mAxis == Axis::horizontal ? 1 : across));
    setScaleY(away * (mAxis == Axis::horizontal ? across : 1));
    // Scaling starts at the origin, so half of the lost size is added to stay centred. At 90
    // degrees about the vertical axis, a height of 100 shrinks to 80 and y moves by 10.
    setPosition({mPlace.x + mPlace.width * (1 - scaleX()) / 2, mPlace.y + mPlace.height * (1 - scaleY()) / 2});
}

}  // namespace stage
