#include "ui/lists/FlipItemTransition.h"

#include <cmath>
#include <numbers>

namespace ui {

// As drawn on the display, also where it is hidden at the moment.
std::shared_ptr<stage::DisplayObject> FlipItemTransition::picture(stage::Component& component) const {
    const bool visible = component.visible();
    component.setVisible(true);
    const auto snapshot = component.snapshot();
    component.setVisible(visible);
    auto face = stage::make<stage::DisplayObject>();
    if (snapshot) face->graphics().image({snapshot->image, snapshot->bounds, {}});
    return face;
}

std::unique_ptr<stage::Animation> FlipItemTransition::createEffect() {
    auto& owner = *this->owner();
    if (!owner.stage()) return nullptr;
    const auto corner = owner.globalToLocal(startRenderer()->localToGlobal({0, 0}));
    mPlace = {corner.x, corner.y, endRenderer()->width(), endRenderer()->height()};
    mFront = picture(*startRenderer());
    mBack = picture(*endRenderer());
    mCard = stage::make<stage::DisplayObject>();
    mCard->setPointerEnabled(false);
    mCard->addChild(mBack);
    mCard->addChild(mFront);
    owner.addChild(mCard);
    startRenderer()->setVisible(false);
    endRenderer()->setVisible(false);
    turnTo(0);

    auto effect = std::make_unique<stage::Animation>(*owner.stage(), duration(), stage::sineEasing(0.5));
    effect->animate(0, 180, [this](double degrees) { turnTo(degrees); });
    return effect;
}

// Seen from the front, a turned card is narrower by the cosine, and it recedes a little at mid-turn.
void FlipItemTransition::turnTo(double degrees) {
    const double angle = degrees * std::numbers::pi / 180, across = std::abs(std::cos(angle));
    const double away = 1 - 0.2 * std::sin(angle);
    const bool upright = mDirection == Direction::up || mDirection == Direction::down;
    const double scaleX = away * (upright ? 1 : across), scaleY = away * (upright ? across : 1);
    mFront->setVisible(degrees <= 90);
    mBack->setVisible(degrees > 90);
    mCard->setScaleX(scaleX);
    mCard->setScaleY(scaleY);
    mCard->setPosition({mPlace.x + mPlace.width * (1 - scaleX) / 2, mPlace.y + mPlace.height * (1 - scaleY) / 2});
}

void FlipItemTransition::cleanup() {
    if (!mCard) return;
    mCard->removeFromParent();
    mCard = mFront = mBack = nullptr;
    startRenderer()->setVisible(true);
    endRenderer()->setVisible(true);
}

}  // namespace ui
